using Ardo.Badges;
using Ardo.Menus;
using Ardo.Net;
using Ardo.World;
using ardo_define;

namespace Ardo.Progression;

/// <summary>On a button: a click leads to the player's own page. The dot says that a title waits there.</summary>
public sealed class CharacterPageButton : Component
{
    public Node m_objBadge = null!;

    protected override void OnCreated()
    {
        Node.Get<Button>()?.Clicked.Add(Open);
        Watch(static () => BadgeManager.Instance.GetBadgeNode(eBadgeType.MenuTitle)?.Count.Value > 0
            && ContentsOpenManager.Instance.IsOpenContentsFromUIType(DisplayUIType_e.Title), isNew => m_objBadge.Active = isNew);
    }

    /// <summary>The page opens when the server has told how the character is.</summary>
    public static void Open()
    {
        if (UnitManager.Instance?.PC?.p_UnitData is { } player) NetworkManager.Instance?.cq_zone_other_character_info(player.InstantID, 0);
    }
}
