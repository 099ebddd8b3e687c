using Ardo.Ui;

namespace Ardo.Data;

/// <summary>Whether the guide to growing stronger is to be seen.</summary>
public sealed class GrowUpGuide : IData
{
    public bool ShowGrowUpPopup { get; private set; }

    public void SetGrowUpPopupVisible(bool bVisible)
    {
        ShowGrowUpPopup = bVisible;
        if (!bVisible) UIManager.Instance?.Close(eUI_TYPE.GuidePopup);
    }
}
