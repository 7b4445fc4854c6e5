/*
 * Holds the addresses of asset bundles in three pairs, with one manifest; any of them may be null,
 * and nothing here picks among them.
 */
namespace QvNet.Models;

/// <summary>
/// Number and text of a version are set apart, so neither follows when the other changes.
/// </summary>
public class BundleManifest
{
    public int AppVersion { get; set; }
    public string? AppVersionString { get; set; }
    public int BundleVersion { get; set; }
    public string? BundleVersionString { get; set; }
    public string? Platform { get; set; }
    public string? Json { get; set; }
    public bool IsActive { get; set; }
    public string? Description { get; set; }
}

public class AssetBundlesResponse
{
    public string? BaseUrl { get; set; }
    public string? FullUrl { get; set; }
    public string? SecondaryBaseUrl { get; set; }
    public string? SecondaryFullUrl { get; set; }
    public string? TertiaryBaseUrl { get; set; }
    public string? TertiaryFullUrl { get; set; }
    public BundleManifest? BundleManifest { get; set; }
}
