namespace Ardo.Items;

/// <summary>The pages of the socket window, and what it opens with.</summary>
public static class SocketUI
{
    public enum ePHASE
    {
        _None = -1,
        SocketEquip,
        SocketUpgrade,
        SocketAwake,
        SocketPolishing,
        SocketFabricating,
        SocketChange,
        SocketEvolve,
        _Max,
    }

    /// <summary>With the gear and the jewel that are chosen at first; 0 for none.</summary>
    public readonly record struct SocketParam(ePHASE m_ePhase, long m_lSelectEquip = 0, long m_lSelectSocket = 0);
}
