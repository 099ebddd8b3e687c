using Ardo.Items;
using Ardo.Ui;
using item_meta;

namespace Ardo.Combat;

/// <summary>A skill plate and its effect. Stats for the player's class have a mark, those for other classes are dim.</summary>
public sealed class SkillUI_PlateItemInfo : Row<item_data>
{
    public TextureWidget m_texturePlate = null!;
    public Sprite m_spriteGrade = null!;
    public Label m_lbName = null!, m_lbStat = null!;

    protected override void Show(item_data plate)
    {
        m_texturePlate.Texture = ItemManager.GetIconTexture(plate);
        m_spriteGrade.SpriteName = GameDataFunc.GetItemSlotBGSpriteName(plate.Grade);
        (m_lbName.Text, m_lbName.Color) = (plate.ItemName, GameDataFunc.GetItemGradeColor(plate.Grade));
        m_lbStat.Text = string.Join('\n',
            PlateValues.Of(plate).Select(stat => stat.InEffect ? $"{(stat.OfClass ? "· " : "")}{stat.Line.Title} {stat.Line.Text}"
                : $"[89867e]{stat.Line.Title} {stat.Line.Text}[-]"));
    }
}
