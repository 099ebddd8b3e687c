using Ardo.Ui;

namespace Ardo.Crafts;

/// <summary>A choice of the recipes' filter.</summary>
public sealed class FilterChoiceRow : Row<FilterChoice>
{
    public Label m_lbName = null!;
    public Node m_objOn = null!;

    protected override void Show(FilterChoice choice) => (m_lbName.Text, m_objOn.Active) = (choice.Name, choice.IsOn);

    [Bound]
    void OnPress() => Data.Press();
}
