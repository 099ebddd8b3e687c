using plateslotoption_meta;

namespace Ardo.Items;

/// <summary>Shows a slot option in the animation.</summary>
public sealed class PlateUI_CarvingSlot : Component
{
    public Sprite m_spriteBg = null!, m_spriteGrade = null!;
    public Label m_name = null!;

    public void Set(plateslotoption_data carving)
    {
        m_spriteBg.SpriteName = ItemManager.GetPlateStatGradeBg((int)carving.Slot_grade);
        m_spriteGrade.SpriteName = GameDataFunc.GetGradeIconName(carving.Slot_grade);
        m_name.Text = carving.Name;
        m_name.Color = GameDataFunc.GetItemGradeColor(carving.Slot_grade);
    }
}
