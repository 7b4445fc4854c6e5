namespace Nerith;

/// <summary>Nan's answer to a kind word.</summary>
public class RateUsThanksPanel : Panel;
