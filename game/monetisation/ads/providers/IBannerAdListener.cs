namespace Bellhaven;

public enum BannerAdPositions { Top, Bottom }

/// <summary>A part of the screen that must make room for a banner.</summary>
public interface IBannerAdListener
{
    void OnBannerAdDisplayed(BannerAdPositions bannerPosition, int bannerHeight);
    void OnBannerAdClosed();
}
