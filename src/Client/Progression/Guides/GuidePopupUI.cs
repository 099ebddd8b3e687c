using Ardo.Data;
using Ardo.Ui;

namespace Ardo.Progression;

/// <summary>Offers advice after the character has died or lost a dungeon.</summary>
public sealed class GuidePopupUI : UIBase2D, IUIParam<UIEmptyParam>
{
    /// <summary>Seconds until the popup closes by itself.</summary>
    const float STAYS = 20;

    float m_fSeen;

    public override eUI_TYPE GetUIType() => eUI_TYPE.GuidePopup;

    public void Set(UIEmptyParam param) => m_fSeen = 0;

    public override eBACK_TYPE Back()
    {
        OnClickClose();
        return eBACK_TYPE.TRUE;
    }

    /// <summary>Closes the popup when its time is over. The time doesn't run during a dialogue.</summary>
    protected override void Update()
    {
        if (UIManager.Instance?.IsOpenUI(eUI_TYPE.Dialog) != true && (m_fSeen += Clock.RealDelta) > STAYS) OnClickClose();
    }

    [Bound]
    void OnClickOpen()
    {
        UIManager.Instance?.Open<IWindow, UIEmptyParam>(eUI_TYPE.GuideGrowUp, default);
        OnClickClose();
    }

    [Bound]
    void OnClickClose() => DataManager.Instance.Access<GrowUpGuide>().SetGrowUpPopupVisible(false);
}
