/*
 * Offers a concierge's catalogue, request forms, cart and orders as partner methods tied to one
 * condo, and turns a filled-in form into a letter. Catalogue calls find a service by its code and
 * translate it into the language given. Cart calls work on the caller's open cart until validation
 * makes an order of it, which the history and detail calls then read. The language saved when the
 * catalogue tree is opened is used later by cart and order details, which take none themselves.
 */
import type { Building } from '../../building/building.mts';
import {
  type CirclesLanguage,
  type CirclesProduct,
  catalogue,
  circlesLanguages,
  customServices,
  findRequestForm,
  say,
} from '../../building/concierges/circlesCatalogue.mts';
import {
  addToCart,
  findOrder,
  listOrders,
  openCart,
  paymentPageOf,
  placeOrder,
  priceOf,
  readLines,
  removeFromCart,
  totalOf,
} from '../../building/concierges/circlesOrders.mts';
import { addressOfFile } from '../../building/files.mts';
import { sendLetter } from '../../building/letters.mts';
import { type Picture, pictureFile } from '../../building/pictures.mts';
import type { Caller, Feature } from '../feature.mts';
import { partnerMethods } from '../partnerMethods.mts';
import { ServerError } from '../serverError.mts';
import { anything, list, number, oneOf, optional, record, text } from '../shapes.mts';

const language = oneOf<CirclesLanguage>(['en', 'fr']);
/**
 * Accepts whole numbers above zero: 2 passes, while 0, -1, 1.5 and NaN fail. It guards both adding
 * and removing, so a negative quantity cannot turn one into the other.
 */
const count = (value: unknown): value is number => number(value) && Number.isInteger(value) && (value as number) > 0;

/**
 * Binds the integration's name and `circles.see` for every method below. Handlers receive the
 * caller and the condo id first, so the shape lists describe only the arguments after those two.
 */
const circlesMethod = partnerMethods('circlesIntegration', 'circles.see');

/**
 * Without a picture the result is undefined, so callers can pass an optional picture straight
 * through.
 */
const addressOfPicture = (building: Building, picture?: Picture) =>
  picture && addressOfFile(building, 'circles', pictureFile(picture)._id);

/**
 * The picture is split off because the client gets an address in its place. Missing flags become
 * `false`, but a missing description stays undefined.
 */
const describeProduct = (building: Building, { picture, ...product }: CirclesProduct, words: CirclesLanguage) => ({
  reference: product.reference,
  name: say(product.name, words),
  price: product.price,
  onQuoteProduct: product.onQuoteProduct ?? false,
  onlyAvailableOnsite: product.onlyAvailableOnsite ?? false,
  imageUrl: addressOfPicture(building, picture),
  description: product.description && say(product.description, words),
  longDescription: product.longDescription && say(product.longDescription, words),
});

/**
 * English is the fallback for a user with no saved language.
 */
const languageOf = ({ building, user }: Caller) => building.get(circlesLanguages, user._id)?.language ?? 'en';

/** The concierge answers by mail. */
export const takeCirclesRequest = circlesMethod(
  [list(record({ QuestionLabel: text, QuestionValue: anything })), anything, language, text],
  ({ building, user }, _condoId, answers, _, words, code) => {
    // The last argument picks the form, and an unknown code stops here before any answer is looked
    // at.
    const form = findRequestForm(code);
    if (!form) throw new ServerError(404, 'No such request');
    // An answer must have a truthy value, so a question sent with an empty string still counts as
    // unanswered.
    const isAnswered = (question: string) =>
      answers.some(({ QuestionLabel, QuestionValue }) => QuestionLabel === question && QuestionValue);
    // Runs before the letter is sent, so an incomplete request sends nothing. Optional questions
    // may be left out.
    if (form.questions.some(({ question, required }) => required && !isAnswered(question))) {
      throw new ServerError(400, 'An answer is missing');
    }
    // Keeps the order in which the client sent its answers and drops those whose label matches no
    // question of the form, so only known questions reach the letter.
    const told = answers.flatMap(({ QuestionLabel, QuestionValue }) => {
      const asked = form.questions.find(({ question }) => question === QuestionLabel);
      return asked ? [`${say(asked.name, words)} ${QuestionValue}`] : [];
    });
    // For a form named F with two answers the text reads `F. Question1 answer1; Question2
    // answer2`, with the names in the language of the request.
    sendLetter(building, 'conciergeRequest', user, undefined, `${say(form.name, words)}. ${told.join('; ')}`);
  },
);

const feature: Feature = {
  methods: {
    'concierge.getArbo': circlesMethod(
      [oneOf(['Product', 'Custom_Service'] as const), anything, language],
      ({ building, user }, _condoId, type, _, words) => {
        // Saved under the user's id, where `languageOf` looks it up for cart and order details.
        building.put(circlesLanguages, { _id: user._id, language: words });
        // The two kinds have different shapes. Only products carry a picture, a description and
        // `nbProduct`, which counts across all categories of the service: categories of 2 and 3
        // products give 5.
        return type === 'Product'
          ? catalogue.map(({ name, services }) => ({
              label: say(name, words),
              services: services.map((service) => ({
                code: service.code,
                label: say(service.name, words),
                nbProduct: service.categories.flatMap(({ products }) => products).length,
                imageUrl: addressOfPicture(building, service.picture),
                description: service.description ? say(service.description, words) : '',
              })),
            }))
          : customServices.map(({ name, services }) => ({
              label: say(name, words),
              services: services.map((service) => ({ code: service.code, label: say(service.name, words) })),
            }));
      },
    ),
    'concierge.getProducts': circlesMethod([text, language], ({ building }, _condoId, code, words) => {
      // Services are flattened across the catalogue's groups, so the code alone has to identify
      // one. If two shared a code, the first would be found.
      const service = catalogue.flatMap(({ services }) => services).find((known) => known.code === code);
      if (!service) throw new ServerError(404, 'No such service');
      return service.categories.map(({ name, products }) => ({
        categoryLabel: say(name, words),
        products: products.map((product) => describeProduct(building, product, words)),
      }));
    }),
    'concierge.getPersonalRequestList': circlesMethod([text, language], (_caller, _condoId, code, words) => {
      const service = customServices.flatMap(({ services }) => services).find((known) => known.code === code);
      if (!service) throw new ServerError(404, 'No such service');
      // `question` is the untranslated key that has to come back as `QuestionLabel` in
      // `takeCirclesRequest`, while `questionTranslated` is for display. A question that doesn't
      // say whether it is required is sent as optional, and one without choices gets an empty
      // list.
      return service.groups.map((group) => ({
        categoryLabel: say(group.name, words),
        products: group.forms.map(({ customServiceCode, name, questions }) => ({
          name: say(name, words),
          customServiceCode,
          formRequest: questions.map(({ question, name: asked, inputType, required = false, values = [] }) => ({
            question,
            questionTranslated: say(asked, words),
            inputType,
            required,
            values: values.map((value) => say(value, words)),
          })),
        })),
      }));
    }),
    'concierge.getCgv': circlesMethod([], ({ building }) => `${building.addressOf('partners')}/circles/terms`),
    'externalCart.add': circlesMethod([text, count, optional(text)], (caller, condoId, reference, quantity, comment) =>
      addToCart(caller, condoId, reference, quantity, comment?.trim() || undefined),
    ),
    'externalCart.remove': circlesMethod([text, count], removeFromCart),
    'externalCart.get': circlesMethod([], (caller, condoId) => {
      // The total and the lines are both derived from this one cart, so they agree with each other
      // within an answer.
      const cart = openCart(caller, condoId);
      return {
        _id: cart._id,
        total: totalOf(cart),
        productData: readLines(cart).map(({ reference, comment, quantity, product }) => ({
          reference,
          name: say(product.name, languageOf(caller)),
          comment,
          price: product.price,
          quantity,
          onQuoteProduct: product.onQuoteProduct ?? false,
        })),
      };
    }),
    'externalCart.validate': circlesMethod(
      [],
      (caller, condoId) => paymentPageOf(caller.building, placeOrder(caller, condoId)) ?? '',
    ),
    'externalCart.getHistory': circlesMethod([language], (caller, condoId) =>
      listOrders(caller, condoId).map((order) => {
        // These fields were set when the order was placed, whereas the total is worked out again
        // from the order by `totalOf`.
        const { externalId, status, createdAt } = order.placed;
        return { _id: order._id, externalId, status, createdAt, total: totalOf(order) };
      }),
    ),
    'externalCart.getOrderDetails': circlesMethod([text], (caller, condoId, orderId) => {
      // The lookup takes the caller and the condo as well as the id, so knowing an order's id is
      // not enough to read it.
      const order = findOrder(caller, condoId, orderId);
      const { placed } = order;
      // `placed` is spread first so that the fields named below win if a name occurs twice. The
      // payment status is derived from `paymentDate`: without a date the order is
      // `pendingPayment`.
      return {
        ...placed,
        statusPayment: placed.paymentDate ? 'paid' : 'pendingPayment',
        paymentUrl: paymentPageOf(caller.building, order),
        total: totalOf(order),
        productData: readLines(order).map(({ reference, comment, quantity, product }) => ({
          reference,
          service: say(product.name, languageOf(caller)),
          quantity,
          price: priceOf(product),
          onQuoteProduct: product.onQuoteProduct ?? false,
          description: comment,
        })),
      };
    }),
    'externalCart.getOrderStatus': circlesMethod(
      [text, language],
      (caller, condoId, orderId) => findOrder(caller, condoId, orderId).placed.status,
    ),
  },
};
export default feature;
