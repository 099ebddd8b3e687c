using Ardo.Data;

namespace Ardo.Companions;

/// <summary>Marks a pet on the world map, with the remaining time of its investigation.</summary>
public sealed class WorldMapUI_PetInfo : Component
{
    const int EXPLORING = 901009982;

    public Sprite m_sprPet = null!, m_objInvestigated = null!, m_objInvestigating = null!;
    public Label m_lbState = null!, m_lbTime = null!;

    /// <summary>The number of dots after the state. It counts from 0 to 3 again and again.</summary>
    int m_nDots;

    PetInvestigateData? m_bindData;

    public void Set(PetInvestigateData trip)
    {
        m_bindData = trip;
        m_nDots = 0;
        m_sprPet.SpriteName = trip.typeIconName;
        Show();
    }

    protected override void OnCreated() => Every(1, Show);

    void Show()
    {
        if (m_bindData is not { } trip) return;
        (m_objInvestigated.Active, m_objInvestigating.Active) = (trip.isComplete, !trip.isComplete);
        m_lbState.Text = trip.isComplete ? "" : LocalizeText.Translation(EXPLORING) + new string('.', m_nDots);
        m_nDots = (m_nDots + 1) % 4;
        m_lbTime.Text = trip.isComplete ? "" : TimeManager.GetDefaultTimeText(trip.Remaining);
    }
}
