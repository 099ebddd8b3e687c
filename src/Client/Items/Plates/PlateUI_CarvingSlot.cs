using ardo_define;
using Ardo.Ui;
using plateslotoption_meta;

namespace Ardo.Items;

/// <summary>Shows a slot option in the animation, with three lines for its stats.</summary>
public sealed class PlateUI_CarvingSlot : Component
{
    const int LINES = 3;

    public Sprite m_spriteBg = null!, m_spriteGrade = null!;
    public Label m_name = null!, m_labelCondition = null!;
    public RowPool<PlateStat> m_grid = null!;

    /// <param name="carving">The slot option.</param>
    /// <param name="grade">The grade of the plate for which the stats are shown.</param>
    public void Set(plateslotoption_data carving, ItemGrade_e grade)
    {
        PlateStat empty = new(default, InEffect: false, carving.Slot_grade);
        m_grid.Fill(PlateValues.Of(carving, grade, worn: null).Concat(Enumerable.Repeat(empty, LINES)).Take(LINES));
        PlateValues.ShowGrade(m_labelCondition, grade);
        m_spriteBg.SpriteName = ItemManager.GetPlateStatGradeBg((int)carving.Slot_grade);
        m_spriteGrade.SpriteName = GameDataFunc.GetGradeIconName(carving.Slot_grade);
        m_name.Text = carving.Name;
        m_name.Color = GameDataFunc.GetItemGradeColor(carving.Slot_grade);
    }
}
