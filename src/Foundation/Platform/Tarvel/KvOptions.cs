namespace Ardo.Platform;

/// <summary>Options of the platform: -1 for its default, 0 for off, 1 for on.</summary>
public sealed class KvOptions
{
    public List<KvLoginType> defaultLoginTypeList = [];
    public int googleSignInInsteadOfGcidLogin = -1, useTarvelCI = -1;
}
