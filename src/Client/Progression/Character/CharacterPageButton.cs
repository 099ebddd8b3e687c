using Ardo.Net;
using Ardo.World;

namespace Ardo.Progression;

/// <summary>On a button: a click leads to the player's own page.</summary>
public sealed class CharacterPageButton : Component
{
    protected override void OnCreated() => Node.Get<Button>()?.Clicked.Add(Open);

    /// <summary>The page opens when the server has told how the character is.</summary>
    public static void Open()
    {
        if (UnitManager.Instance?.PC?.p_UnitData is { } player) NetworkManager.Instance?.cq_zone_other_character_info(player.InstantID, 0);
    }
}
