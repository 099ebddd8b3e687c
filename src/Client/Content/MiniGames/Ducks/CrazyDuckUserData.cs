namespace Ardo.Content;

public sealed class CrazyDuckUserData(int nInstanceID, string strName = "") : MiniGameUserData(nInstanceID, strName)
{
    public int InstanceID => UnitId;

    public int Score { get; set; }

    public int Rank { get; set; }

    /// <summary>The unit that the player is transformed into.</summary>
    public int UnitMetaId { get; set; }

    public int RewardPoint { get; set; }

    /// <summary>Sprite name of the player's icon.</summary>
    public string IconPath { get; set; } = "";
}
