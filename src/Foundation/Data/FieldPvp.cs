namespace Ardo.Data;

/// <summary>The player's current duel in the open world.</summary>
public sealed class FieldPvp : IData
{
    readonly Dictionary<int, Info> m_dicPvpInfo = [];

    int m_nPvpId;

    public bool IsPvpPC => GetPvpInfoPC() is not null;

    public void Release()
    {
        m_nPvpId = 0;
        m_dicPvpInfo.Clear();
    }

    /// <summary>Stores a duel, if the player takes part in it.</summary>
    public void Set(int nChallengerId, int nDefenderId, float fTime, float fRadius, Vector3 vPos, bool bPlayer)
    {
        if (!bPlayer) return;
        int player = DataManager.Instance.Player?.InstantID ?? 0;
        int other = player == nChallengerId ? nDefenderId : player == nDefenderId ? nChallengerId : 0;
        m_nPvpId = nChallengerId;
        m_dicPvpInfo[nChallengerId] = new(nChallengerId, nDefenderId, other, fTime, fRadius, vPos);
    }

    public bool IsPvpUnit(int nInstantId)
    {
        foreach (Info info in m_dicPvpInfo.Values)
            if (info.IsPlayUnit(nInstantId)) return true;
        return false;
    }

    public Info? GetPvpInfo(int nChallengerId) => m_dicPvpInfo.GetValueOrDefault(nChallengerId);

    /// <summary>Returns the player's own duel, or null.</summary>
    public Info? GetPvpInfoPC() => GetPvpInfo(m_nPvpId);

    /// <summary>The participants of a duel, its duration in seconds, and its location.</summary>
    public sealed record Info(
        int ChallengerInstantId, int DefenderInstantId, int OtherInstantId, float m_fRemainTime, float Radius, Vector3 Pos)
    {
        public bool IsPlayUnit(int nInstantId) => nInstantId == ChallengerInstantId || nInstantId == DefenderInstantId;
    }
}
