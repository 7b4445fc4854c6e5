namespace Bellhaven;

public enum BannerAdPositions { Top, Bottom }

/// <summary>For what must make room for a banner.</summary>
public interface IBannerAdListener
{
    void OnBannerAdDisplayed(BannerAdPositions bannerPosition, int bannerHeight);
    void OnBannerAdClosed();
}
