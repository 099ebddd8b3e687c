namespace Ardo.Assets;

/// <summary>A bundle's entry in the patch list.</summary>
public sealed class ABFactoryData
{
    public string AssetBundle = "";
    public string Hash = "";
    public string CheckSum = "";
    public long Revision;
    public long FileSize;
}
