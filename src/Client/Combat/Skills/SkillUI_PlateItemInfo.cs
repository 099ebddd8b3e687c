using ability_meta;
using Ardo.Data;
using Ardo.Items;
using Ardo.Ui;
using item_meta;

namespace Ardo.Combat;

/// <summary>A plate, and what it changes.</summary>
public sealed class SkillUI_PlateItemInfo : Row<item_data>
{
    public TextureWidget m_texturePlate = null!;
    public Sprite m_spriteGrade = null!;
    public Label m_lbName = null!, m_lbStat = null!;

    protected override void Show(item_data plate)
    {
        m_texturePlate.Texture = ItemManager.GetIconTexture(plate);
        m_spriteGrade.SpriteName = GameDataFunc.GetItemSlotBGSpriteName(plate.Grade);
        m_lbName.Text = plate.ItemName;
        Stat names = DataManager.Instance.Access<Stat>();
        m_lbStat.Text = MetaTable.Instance.Get<ability_data>(plate.Basic_ability_meta_id) is { } row
            ? string.Join("  ", Stat.GetStats(row).Select(stat => $"{names.GetStatName(stat.Type)} {Stat.GetStatValueString(names.GetStatNotationType(stat.Type), stat.Value)}")) : "";
    }
}
