/*
 * Lets assets of specific offer data pass as assets of IOfferData.
 */
using Vantor.Implementation.Offers;

namespace Nerith;

public interface IOfferDataAsset<out T> : IGuidReferenceableAsset<T> where T : IOfferData;
