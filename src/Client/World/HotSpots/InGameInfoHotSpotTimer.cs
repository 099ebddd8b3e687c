using Ardo.Data;
using Ardo.Ui;

namespace Ardo.World;

/// <summary>In a warm place: how far the next step of its blessing is. A touch tells what each of them gives.</summary>
public sealed class InGameInfoHotSpotTimer : Component
{
    const int PROGRESS = 22320, REACHED = 88651, WHOLE = 100;
    const float TIME = 0.2f;

    public Node m_objRoot = null!;
    public Label m_lbBuffValue = null!;
    public Bar m_pbBar = null!;

    int m_nCurrentStep;

    static HotSpotManager Spot => HotSpotManager.Instance;

    protected override void OnCreated()
    {
        Watch(() => Spot.IsEnterHotspot, inside => (m_objRoot.Active, m_nCurrentStep) = (inside, 0));
        Every(TIME, UpdateTimer);
    }

    void UpdateTimer()
    {
        if (!Spot.IsEnterHotspot) return;
        (int step, float value) = Spot.GetHotSpotTimeStepInfo();
        m_pbBar.Value = value;
        m_lbBuffValue.Text = LocalizeText.Translation(PROGRESS, Math.Min(step + 1, HotSpotManager.Steps.Count), (int)(value * WHOLE));
        if (step > m_nCurrentStep) InGameNoticeUI.ShowFeedbackMessage(LocalizeText.Translation(REACHED + step - 1));
        m_nCurrentStep = step;
    }

    [Bound]
    void OnClickInfo() => UIManager.Instance?.Open<HotSpotBuffInfoUI, UIEmptyParam>(eUI_TYPE.HotSpotInfo, default);
}
