using Ardo.Data;
using Ardo.Quests;
using Ardo.World;

namespace Ardo.Auto;

/// <summary>Lets the character do something by itself, until the player takes over.</summary>
public sealed class AutoPlayManager : Singleton<AutoPlayManager>, IDestroyable
{
    const int NO_WAY = 71107;

    AutoApproachController? m_controller;
    int m_nQuestMetaId;

    /// <summary>The character acts by itself.</summary>
    public bool IsAuto => IsApproach || Walk?.Goal is not null;

    /// <summary>The player does something in between.</summary>
    public bool IsPause => m_controller.Live()?.IsPause == true;

    /// <summary>It walks up to somebody.</summary>
    public bool IsApproach => m_controller.Live()?.ApproachUnit is not null;

    /// <summary>The quest that it follows; 0 for none.</summary>
    public int AutoQuestMetaId => Walk is { Goal: not null, Type: eAUTO_TYPE.Quest } ? m_nQuestMetaId : 0;

    static MapWalk? Walk => UnitManager.Instance?.PC?.Node.Get<MapWalk>();

    /// <summary>Walks up to a unit.</summary>
    public void PlayAuto(ApproachContollerData data)
    {
        Walk?.StopAuto();
        m_controller = m_controller.Live() ?? new Node("AutoObject").Add<AutoApproachController>();
        m_controller.SetApproachUnit(data.TargetObject);
    }

    /// <summary>Walks to where a quest goes on, or to the way that leads to its zone.</summary>
    public void PlayQuest(int nQuestMetaId)
    {
        if (UnitManager.Instance?.PC is not { } pc || DataManager.Instance.Access<Quest>().GetQuestInfo(nQuestMetaId) is not { } quest) return;
        StopAuto(bSave: false);
        Data.World world = DataManager.Instance.Access<Data.World>();
        bool here = quest.ZoneMetaId == 0 || quest.ZoneMetaId == world.ZoneMetaID;
        Vector4 goal = here ? QuestHandler.GetQuestPosition(quest.MetaId) : world.GetNextZoneWarpPosition(world.ZoneMetaID, quest.ZoneMetaId);
        if (goal != default && MapWalk.PlayAuto(pc, new(goal.X, goal.Y, goal.Z), eAUTO_TYPE.Quest)) m_nQuestMetaId = quest.MetaId;
        else CommonFunc.ShowFeedbackMessage(LocalizeText.Translation(NO_WAY));
    }

    /// <summary>The player leads the character, or somebody talks: for a moment with the timer, else until it is released.</summary>
    public void SetAutoPause(bool bPause = true, bool bTimer = true) => m_controller.Live()?.SetPauseAuto(bPause, bTimer);

    /// <summary>The player leads the character elsewhere.</summary>
    public void StopApproachUnit() => m_controller.Live()?.SetApproachUnit(null);

    /// <summary>Ends what it does; nothing yet is taken up again later.</summary>
    public void StopAuto(bool bSave)
    {
        StopApproachUnit();
        if (Walk is not { Goal: not null } walk) return;
        walk.StopAuto();
        UnitManager.Instance?.PC?.MoveStop(bForceStop: false);
    }

    public void Destroy() => m_controller.Live()?.Node.Destroy();
}
