// Early form.
using Engine.Core;

namespace Nerith;

public class SoftCurrencyAdView : Component;
