namespace Ardo.Content;

/// <summary>One of the ducks.</summary>
public sealed class CrazyDuckUserData(int nInstanceID, string strName = "") : MiniGameUserData(nInstanceID, strName)
{
    public int InstanceID => UnitId;

    public int Score { get; set; }

    public int Rank { get; set; }

    /// <summary>Which duck he is.</summary>
    public int UnitMetaId { get; set; }

    /// <summary>What his place brings.</summary>
    public int RewardPoint { get; set; }

    /// <summary>The sprite of his duck.</summary>
    public string IconPath { get; set; } = "";
}
