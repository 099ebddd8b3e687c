using Ardo.Combat;
using Ardo.Ui;
using buff_meta;

namespace Ardo.Guilds;

/// <summary>Shows a buff that a territory gives to the guild that holds it.</summary>
public sealed class TerritoryBuffRow : Row<buff_data>
{
    public Sprite m_sprBuff = null!;
    public Label m_lbBuff = null!;

    protected override void Show(buff_data buff) => (m_sprBuff.SpriteName, m_lbBuff.Text) = (buff.IconPath ?? "", BuffManager.GetBuffDescription(buff, 1));
}
