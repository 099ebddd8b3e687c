using Ardo.Badges;
using Ardo.Menus;
using Ardo.Net;
using Ardo.World;
using ardo_define;

namespace Ardo.Progression;

/// <summary>A button that opens the player's character page. Its badge shows that a title can be claimed there.</summary>
public sealed class CharacterPageButton : Component
{
    public Node m_objBadge = null!;

    protected override void OnCreated()
    {
        Node.Get<Button>()?.Clicked.Add(Open);
        Watch(static () => BadgeManager.Instance.GetBadgeNode(eBadgeType.MenuTitle)?.Count.Value > 0
            && ContentsOpenManager.Instance.IsOpenContentsFromUIType(DisplayUIType_e.Title), isNew => m_objBadge.Active = isNew);
    }

    /// <summary>Requests the character's data; the page opens when the response arrives.</summary>
    public static void Open()
    {
        if (UnitManager.Instance?.PC?.p_UnitData is { } player) NetworkManager.Instance?.cq_zone_other_character_info(player.InstantID, 0);
    }
}
