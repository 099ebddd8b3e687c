using Ardo.Ui;

namespace Ardo.Data;

/// <summary>Whether the guide with advice on how to get stronger is shown.</summary>
public sealed class GrowUpGuide : IData
{
    bool m_bShowGrowUpPopup;

    public bool ShowGrowUpPopup => m_bShowGrowUpPopup;

    public void SetGrowUpPopupVisible(bool bVisible)
    {
        m_bShowGrowUpPopup = bVisible;
        if (!bVisible) UIManager.Instance?.Close(eUI_TYPE.GuidePopup);
    }
}
