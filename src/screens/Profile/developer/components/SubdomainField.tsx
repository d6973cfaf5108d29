import { useState } from 'react';
import { PvSection } from '~/components/PvSection';
import { PvTextInput } from '~/components/PvTextInput';
import { getSubdomain, isReachable, keepSubdomain } from '../subdomain';

export const SubdomainField = () => {
  const [subdomain, setSubdomain] = useState(getSubdomain);
  const [error, setError] = useState<string>();
  const submit = async () => {
    if (await isReachable(subdomain)) await keepSubdomain(subdomain);
    else setError(`Subdomain ${subdomain} not reachable`);
  };
  return (
    <PvSection borderBottom paddingHorizontal paddingVertical>
      <PvTextInput
        label="Custom dev subdomain"
        placeholder="ex: quenby"
        value={subdomain}
        onChangeText={setSubdomain}
        onSubmitEditing={submit}
        errorMessage={error}
        autoCapitalize="none"
        autoCorrect={false}
        returnKeyType="send"
      />
    </PvSection>
  );
};
