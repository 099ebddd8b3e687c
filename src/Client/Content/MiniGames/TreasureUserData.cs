namespace Ardo.Content;

/// <summary>A player's score and rank in a treasure hunt.</summary>
public sealed class TreasureUserData(int nInstanceId)
{
    public int GetInstancID => nInstanceId;

    public int Score { get; set; }

    public int Rank { get; set; }
}
