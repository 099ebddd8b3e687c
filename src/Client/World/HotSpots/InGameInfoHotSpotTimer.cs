using Ardo.Combat;

namespace Ardo.World;

/// <summary>Shows the progress of the hot spot's buff to its next step. A tap lists all steps.</summary>
public class InGameInfoHotSpotTimer : Component
{
    const float TIME = 0.2f;

    public Node m_objRoot = null!;
    public Label m_lbBuffValue = null!;
    public Bar m_pbBar = null!;

    /// <summary>An arrow that compares the reached step with the level of the buff that the player had before his stay.</summary>
    public Sprite m_spGrade = null!;

    /// <summary>The progress to show; null hides the timer.</summary>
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
    void OnClickInfo() => InGameInfoContentManager.OpenShortCutMenu(InGameInfoContentManager.E_SHORTCUT_BUTTON_TYPE.E_HOTSPOT);
}
