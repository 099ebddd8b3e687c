namespace Ardo.Platform;

/// <summary>How the platform shall work; -1 leaves the choice to it, 0 is off, 1 is on.</summary>
public sealed class KvOptions
{
    public List<KvLoginType> defaultLoginTypeList = [];
    public int googleSignInInsteadOfGcidLogin = -1, useTarvelCI = -1;
}
