/*
 * Shows one growth area as a row and offers two ways onward from it: straight to the feature
 * behind the area, or to the popup that lists links for improving it. Both click handlers do
 * nothing when the area has no growth_data row.
 */
using Ardo.Ui;
using ardo_define;

namespace Ardo.Progression;

/// <summary>Shows an area of growth with its progress, and buttons to improve it.</summary>
public sealed class CharacterGrowInfoUI_ItemSlot : Row<GrowthArea>
{
    public Label m_lbName = null!, m_lbScore = null!, m_lbGrade = null!;
    public Bar m_pbGrowth = null!;
    public Node m_objBadge = null!;

    /// <summary>Buttons to improve the area; visible only for the player's own character.</summary>
    public Button m_btnMove = null!, m_btnGrowth = null!;

    protected override void Show(GrowthArea area)
    {
        m_lbName.Text = area.Row?.Meta_name ?? "";
        m_lbScore.Text = UiFormat.Ratio(area.Score, area.Max);
        m_lbGrade.ShowGrade(area.Grade);
        m_pbGrowth.Value = area.Ratio;
        m_objBadge.Active = area.HasBadge;
        m_btnMove.Active = m_btnGrowth.Active = area.MyInfo;
    }

    [Bound]
    void OnClickMove()
    {
        if (Data.Row is not { } row) return;
        // A dungeon window needs a dungeon type, so this case takes it from the area's first
        // Dungeon link, or 0 without one, and hands it to the CharacterGrowSetting above this row,
        // which asks the server first.
        if (row.Display_ui_type1 != DisplayUIType_e.Dungeon) CharacterGrowthPopupUI.OpenMenu(row.Display_ui_type1);
        else Node.GetAbove<CharacterGrowSetting>()?.OpenDungeon(
            row.Growth_list?.Find(link => link.Display_ui_type == DisplayUIType_e.Dungeon)?.Dungeon_type ?? 0);
    }

    [Bound]
    void OnClickGrowth()
    {
        if (Data.Row is { } row)
            UIManager.Instance?.Open<CharacterGrowthPopupUI, CharacterGrowthPopupUI.CharacterGrowthParam>(eUI_TYPE.GrowthPopup, new(row.Meta_id));
    }
}
