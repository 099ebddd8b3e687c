namespace Ardo.Ui;

// The labels in the world, sorted by distance.
public sealed partial class UIManager
{
    CustomLabelSorter? m_customLabelSorter;

    public void AddCustomLabel(UICustomLabel label) => m_customLabelSorter?.Add(label);

    public void RemoveCustomLabel(UICustomLabel label) => m_customLabelSorter?.Remove(label);
}
