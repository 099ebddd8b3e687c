using Ardo.Ui;

namespace Ardo.Crafts;

/// <summary>Shows one option of the recipe filter.</summary>
public sealed class FilterChoiceRow : Row<FilterChoice>
{
    public Label m_lbName = null!;
    public Node m_objOn = null!;

    /// <summary>Text colours of a selected option, which has a bright background, and of the other options.</summary>
    static readonly Color s_ink = new(0.23f, 0.14f, 0.08f), s_rest = new(0.8f, 0.76f, 0.66f);

    protected override void Show(FilterChoice choice) =>
        (m_lbName.Text, m_lbName.Color, m_objOn.Active) = (choice.Name, choice.IsOn ? s_ink : s_rest, choice.IsOn);

    [Bound]
    void OnPress() => Data.Press();
}
