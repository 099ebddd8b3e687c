using Ardo.Ui;
using costume_meta;

namespace Ardo.Costumes;

/// <summary>A line in the list of costume stats: a heading, a source with its combat power, or a stat.</summary>
public sealed class CostumeUI_AbilityItem : Row<CostumeUI_AbilityItem.Param>
{
    static readonly Color s_soft = new(0.804f, 0.729f, 0.557f), s_none = new(0.565f, 0.545f, 0.424f);

    const string INDENT = "       ";

    public Label m_name = null!, m_value = null!;
    public Node m_rule = null!;

    /// <summary>The picture of the costume before the name; null in lists without pictures.</summary>
    public TextureWidget? m_texture;

    public Sprite? m_sign;

    protected override void Show(Param line)
    {
        bool hasPicture = line.Costume is not null || line.Sign.Length > 0;
        (m_name.Text, m_value.Text) = (line.IsStat || hasPicture ? INDENT + line.Name : line.Name, line.Value);
        m_texture?.Active = line.Costume is not null;
        m_texture?.mainTexture = line.Costume is null ? null : new CostumeData([line.Costume]).Picture;
        m_sign?.Active = line.Sign.Length > 0;
        m_sign?.SpriteName = line.Sign;
        m_name.Color = m_value.Color = line.IsTitle ? Color.White : line.Counts ? s_soft : s_none;
        m_rule.Active = line.IsTitle;
    }

    /// <param name="Name">The heading, the source of the stats, or the name of the stat.</param>
    /// <param name="Value">The value as text.</param>
    /// <param name="IsTitle">Whether the line is a heading for those below.</param>
    /// <param name="Counts">Whether the stat is active now.</param>
    /// <param name="IsStat">Whether the line is indented, because it is a stat of the source above.</param>
    public readonly record struct Param(string Name, string Value, bool IsTitle = false, bool Counts = true, bool IsStat = false)
    {
        /// <summary>The costume whose picture stands before the name; null for none.</summary>
        public costume_data? Costume { get; init; }

        /// <summary>The sprite before the name; empty for none.</summary>
        public string Sign { get; init; } = "";
    }
}
