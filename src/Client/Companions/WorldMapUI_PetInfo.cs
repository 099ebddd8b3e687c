using Ardo.Data;

namespace Ardo.Companions;

/// <summary>Marks a pet on the world map, with the remaining time of its investigation.</summary>
public sealed class WorldMapUI_PetInfo : Component
{
    public Sprite m_sprPet = null!, m_objInvestigated = null!;
    public Label m_lbTime = null!;

    PetInvestigateData? m_bindData;

    public void Set(PetInvestigateData trip)
    {
        m_bindData = trip;
        m_sprPet.SpriteName = trip.typeIconName;
        Show();
    }

    protected override void OnCreated() => Every(1, Show);

    void Show()
    {
        if (m_bindData is not { } trip) return;
        m_objInvestigated.Active = trip.isComplete;
        m_lbTime.Text = trip.isComplete ? "" : TimeManager.GetDefaultTimeText(trip.Remaining);
    }
}
