namespace Ardo.Items;

/// <summary>The pages of the smelting window, and what it opens with.</summary>
public static class SmeltingUI
{
    public enum ePHASE
    {
        _None = -1,
        Pontential,
        Upgrade,
        Successive,
        Transcend,
        TranscendSuccessive,
        _Max,
    }

    /// <param name="lSelectItemDbid">The item that is chosen at first; 0 for none.</param>
    public readonly record struct SmeltingParam(ePHASE ePhase, long lSelectItemDbid = 0);
}
