using Ardo.Ui;

namespace Ardo.Costumes;

/// <summary>A line in the list of costume stats: a heading with its total, or a single source.</summary>
public sealed class CostumeUI_AbilityItem : Row<CostumeUI_AbilityItem.Param>
{
    static readonly Color s_soft = new(0.804f, 0.729f, 0.557f), s_none = new(0.565f, 0.545f, 0.424f);

    const string INDENT = "    ";

    public Label m_name = null!, m_value = null!;
    public Node m_rule = null!;

    protected override void Show(Param line)
    {
        (m_name.Text, m_value.Text) = (line.IsStat ? INDENT + line.Name : line.Name, line.Value);
        m_name.Color = m_value.Color = line.IsTitle ? Color.White : line.Counts ? s_soft : s_none;
        m_rule.Active = line.IsTitle;
    }

    /// <param name="Name">The source of the stat.</param>
    /// <param name="Value">The value as text.</param>
    /// <param name="IsTitle">Whether the line is a heading for those below.</param>
    /// <param name="Counts">Whether the stat is active now.</param>
    /// <param name="IsStat">Whether the line is a stat of the source above, which shows its power.</param>
    public readonly record struct Param(string Name, string Value, bool IsTitle = false, bool Counts = true, bool IsStat = false);
}
