using Ardo.Ui;

namespace Ardo.Items;

/// <summary>
/// Shows a stat, or a dash for an empty line. Stats without effect are dimmed; stats that only special plates have are marked with a star. Stats of a slot
/// option have the background of its grade.
/// </summary>
public sealed class PlateStatLabel : Row<PlateStat>
{
    static readonly Color s_Pale = new(0x89 / 255f, 0x86 / 255f, 0x7E / 255f), s_Name = new(0xA6 / 255f, 0x94 / 255f, 0x68 / 255f);

    public Sprite m_spriteBg = null!, m_sign = null!, m_optionSprite = null!;
    public Label m_name = null!, m_value = null!;
    public Sprite? m_way;

    protected override void Show(PlateStat stat)
    {
        m_spriteBg.Active = stat.Carving != 0;
        m_spriteBg.SpriteName = ItemManager.GetPlateStatGradeBg((int)stat.Carving);
        m_sign.SpriteName = GameDataFunc.GetStatMark(stat.Line.Type);
        m_optionSprite.Active = stat.Line.Special;
        m_sign.Active = !stat.Line.Special && stat.Line != default;
        m_name.Text = stat.Line == default ? "–" : stat.Line.Title;
        m_value.Text = stat.Line.Value == 0 && stat.Line.Against is null ? "" : stat.Line.Text;
        m_name.Color = stat.InEffect ? s_Name : s_Pale;
        m_value.Color = !stat.InEffect ? s_Pale : Math.Sign(stat.Line.Change) switch
        {
            > 0 => ConfigData.UIColor.STAT_UP_COLOR,
            < 0 => ConfigData.UIColor.STAT_DOWN_COLOR,
            _ => ConfigData.UIColor.ITEM_GRADE_COLOR_NORMAL,
        };
        m_way?.Active = stat.Line.Change != 0;
        m_way?.SpriteName = StatArrow.GetArrowSpriteName(stat.Line.Change);
    }
}
