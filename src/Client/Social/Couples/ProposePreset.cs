using Ardo.Ui;

namespace Ardo.Social;

/// <summary>One of the prepared texts for a proposal.</summary>
public sealed class ProposePreset : Row<int>
{
    public Label m_bPreSet = null!;

    protected override void Show(int key) => m_bPreSet.Text = ProposePresetString.TitleOf(key);
}
