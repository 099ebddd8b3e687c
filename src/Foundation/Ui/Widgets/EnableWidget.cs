namespace Ardo.Ui;

/// <summary>A widget whose colour depends on whether its button is enabled.</summary>
public sealed class EnableWidget : IEnable
{
    public Widget? m_Widget;
    public Color m_colorNormal = Color.White;
    public Color m_colorDisabled = Color.White;

    public void SetEnable(bool bValue) => m_Widget?.Color = bValue ? m_colorNormal : m_colorDisabled;
}
