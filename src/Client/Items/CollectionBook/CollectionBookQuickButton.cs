/*
 * Gets a category's registered and total items from CollectionBookUI.Count and shows them as bar,
 * percentage and count. A click looks up the CollectionBookUI above this node and switches its
 * tab, using the category's enum value as the tab index.
 */
using Ardo.Data;
using Ardo.Ui;
using ardo_msg_define;

namespace Ardo.Items;

/// <summary>Shows the progress of a category and opens it.</summary>
public sealed class CollectionBookQuickButton : Row<bookcategory_e>
{
    const int NAMES = 79200;

    public Sprite m_pbCollect = null!, m_sprIcon = null!;
    public Label m_lbName = null!, m_lbCount = null!, m_lbPercent = null!;

    /// <summary>Returns the progress in percent; at least 1 if any item is registered.</summary>
    public static int Percent(int added, int all) => added == 0 || all == 0 ? 0 : Math.Max(1, added * 100 / all);

    protected override void Show(bookcategory_e type)
    {
        (int added, int all) = CollectionBookUI.Count(type);
        // Uses the exact fraction, so the bar can be emptier than the raised 1% suggests.
        m_pbCollect.FillAmount = all == 0 ? 0 : (float)added / all;
        m_lbPercent.Text = $"{Percent(added, all)}%";
        m_lbCount.Text = $"{added}/{all}";
        m_lbName.Text = LocalizeText.Translation(NAMES + (int)type);
        m_sprIcon.SpriteName = type switch
        {
            bookcategory_e.Equipment => "sign_sword",
            bookcategory_e.Plate => "frame_makinglevel_icon03",
            bookcategory_e.Treasuremap => "icon_treasure",
            bookcategory_e.Mine => "sign_pick",
            bookcategory_e.Gather => "icon_collect",
            bookcategory_e.Fish => "fishig_icon_active",
            _ => "sign_bean",
        };
    }

    [Bound]
    void OnClickMoveTab() => Node.GetAbove<CollectionBookUI>()?.ChangeTab(Data);
}
