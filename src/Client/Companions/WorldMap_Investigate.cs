using Ardo.Data;
using Ardo.Quests;
using Ardo.Ui;
using Ardo.World;
using zone_meta;

namespace Ardo.Companions;

/// <summary>Lets the player choose a zone for a pet's investigation on the world map, and shows where other pets are.</summary>
public sealed class WorldMap_Investigate : PetInvestigateMap
{
    const int NOT_THERE = 901009990, TAKEN = 901021796;

    /// <summary>Details of the investigation of the selected zone.</summary>
    public PetInvestigateInfo m_zoneInfo = null!;

    /// <summary>Shown until a zone is selected, unless the pet is already investigating.</summary>
    public Node m_objHint = null!;

    /// <summary>The template for the marks that show where pets are.</summary>
    public WorldMapUI_PetInfo m_Pet_Zone = null!;

    MapPool<WorldMapUI_PetInfo>? m_marks;

    public override void Open()
    {
        m_zoneInfo.Node.Active = false;
        Node.Active = true;
        m_objHint.Active = !PetManager.isInvestigate(PetManager.Instance.selectPetDbId);
        ShowPets();
    }

    public override void OnSelect_Zone(int nZoneMetaId)
    {
        PetManager pets = PetManager.Instance;
        if (MetaTable.Instance.Get<zone_data>(nZoneMetaId) is not { } zone || pets.SelectPetMetaData is null) return;
        PetInvestigateData? trip = PetManager.GetPetInvestigateByZoneMeta(nZoneMetaId);
        bool closed = zone.Restraint_quest_id != 0 && !QuestManager.IsComplete(zone.Restraint_quest_id);
        if (closed || PetManager.FindInvestigateMeta(nZoneMetaId) is null) InGameNoticeUI.ShowFeedbackMessage(LocalizeText.Translation(NOT_THERE));
        else if (trip is not null && trip.petDbId != pets.selectPetDbId) InGameNoticeUI.ShowFeedbackMessage(LocalizeText.Translation(TAKEN));
        else
        {
            m_zoneInfo.Set(nZoneMetaId, pets.selectPetDbId, trip);
            m_objHint.Active = !m_zoneInfo.Node.Active;
        }
    }

    protected override void OnCreated() => m_zoneInfo.Initialize();

    void ShowPets()
    {
        MapPool<WorldMapUI_PetInfo> marks = m_marks ??= new(m_Pet_Zone);
        marks.Begin();
        foreach (PetInvestigateData trip in PetManager.investigateData.ListInvestigate)
        {
            if (DataManager.Instance.Access<Data.World>().GetZoneInfoData(trip.zoneMetaId) is not { } zone) continue;
            WorldMapUI_PetInfo mark = marks.Take();
            mark.Set(trip);
            mark.Node.LocalPosition = new(zone.Ui_pos_x - 45, zone.Ui_pos_y - 91, 0);
        }
        marks.End();
    }
}
