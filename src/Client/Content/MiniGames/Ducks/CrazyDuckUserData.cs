using Ardo.World;

namespace Ardo.Content;

/// <summary>One of the ducks.</summary>
public sealed class CrazyDuckUserData(int nInstanceID, string strName = "")
{
    string m_strName = strName;

    public int InstanceID => nInstanceID;

    public int Score { get; set; }

    public int Rank { get; set; }

    /// <summary>Which duck he is.</summary>
    public int UnitMetaId { get; set; }

    /// <summary>What his place brings.</summary>
    public int RewardPoint { get; set; }

    /// <summary>The sprite of his duck.</summary>
    public string IconPath { get; set; } = "";

    /// <summary>Whoever has left keeps the name that he had.</summary>
    public string Name => m_strName = UnitManager.Instance?.GetUnit(nInstanceID)?.p_UnitData.UnitName ?? m_strName;

    public bool IsMine => UnitManager.Instance?.IsPc(nInstanceID) == true;
}
