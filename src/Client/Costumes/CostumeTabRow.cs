using Ardo.Badges;
using Ardo.Data;
using Ardo.Ui;
using static Ardo.Costumes.CostumeUI_ItemList;

namespace Ardo.Costumes;

/// <summary>The tab of a costume category, with a badge for new costumes.</summary>
public sealed class CostumeTabRow : Row<eCOSTUME_TAB>
{
    public Label m_label = null!;
    public Node? m_objBadge;

    /// <summary>Shown on the tab for chairs while they can't be drawn.</summary>
    public Node m_objLockChair = null!;

    public static eBadgeType BadgeOf(eCOSTUME_TAB tab) => tab switch
    {
        eCOSTUME_TAB.WEAPON => eBadgeType.CostumeClosetWeapon,
        eCOSTUME_TAB.WING => eBadgeType.CostumeClosetWing,
        eCOSTUME_TAB.Chair => eBadgeType.CostumeClosetChair,
        _ => eBadgeType.CostumeClosetArmor,
    };

    protected override void Show(eCOSTUME_TAB tab)
    {
        m_label.Text = LocalizeText.Translation(80010 + (int)tab);
        m_objLockChair.Active = tab == eCOSTUME_TAB.Chair && !CostumeUI.IsOpenChair();
        m_objBadge?.Active = Node.GetAbove<CostumeUI_ItemList>() is not { m_bShop: true } && BadgeManager.Instance.GetBagdeCount(BadgeOf(tab), 0) > 0;
    }
}
