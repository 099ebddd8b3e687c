namespace Ardo.Assets;

/// <summary>A bundle as the patch list names it.</summary>
public sealed class ABFactoryData
{
    public string AssetBundle = "";
    public string Hash = "";
    public string CheckSum = "";
    public long Revision;
    public long FileSize;
}
