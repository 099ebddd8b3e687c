using Ardo.Ui;

namespace Ardo.World;

/// <summary>In a warm place: how far the next step of its blessing is. A touch tells what each of them gives.</summary>
public class InGameInfoHotSpotTimer : Component
{
    const float TIME = 0.2f;

    public Node m_objRoot = null!;
    public Label m_lbBuffValue = null!;
    public Bar m_pbBar = null!;

    /// <summary>Whether the next step is more than what the player has.</summary>
    public Sprite m_spGrade = null!;

    /// <summary>None while there is nothing to show.</summary>
    protected virtual TimeStepInfo? Stay => HotSpotManager.Instance.GetHotSpotTimeStepInfo();

    protected override void OnCreated()
    {
        UpdateTimer();
        Every(TIME, UpdateTimer);
    }

    void UpdateTimer()
    {
        m_objRoot.Active = Stay is not null;
        if (Stay is not { } stay) return;
        (m_pbBar.Value, m_lbBuffValue.Text, m_spGrade.SpriteName) = (stay.Value, stay.Desc, stay.Grade);
    }

    [Bound]
    void OnClickInfo() => UIManager.Instance?.Open<HotSpotBuffInfoUI, UIEmptyParam>(eUI_TYPE.HotSpotInfo, default);
}
