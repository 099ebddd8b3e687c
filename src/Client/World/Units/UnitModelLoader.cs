using Ardo.Assets;
using Ardo.Data;
using ardo_msg_define;
using dungeon_meta;
using Ardo.Wire;

namespace Ardo.World;

/// <summary>Loads the models of units one after the other, so that many units at once don't cause a slow frame.</summary>
public sealed class UnitModelLoader : AutoSingletonMB<UnitModelLoader>
{
    const float MODEL_INTERVAL = 0.1f;
    const int MOST_PLAYERS = 30;

    readonly List<Info_InGame> m_LoadingQueue = [];

    readonly record struct Info_InGame(UnitController m_UnitController, string m_ModelName, eOBJECT_TYPE m_UnitType, Vector3 m_Pos);

    /// <summary>The number of other players and bots who have a model.</summary>
    static int m_OtherPcBotCount => UnitManager.Instance?.Units.Count(unit => unit is OtherPCController { p_UnitParts: not null } and not PCController) ?? 0;

    /// <summary>Puts a unit into the queue for its model.</summary>
    public void addInfo_ingame(UnitController unitController, string modelName, eOBJECT_TYPE unitType) =>
        m_LoadingQueue.Add(new(unitController, modelName, unitType, unitController.p_Transform.Position));

    /// <summary>Loads the model of a waiting unit now. A unit that has died meanwhile gets none, unless it is a player.</summary>
    public void createUnit_Ingame(UnitController unitController)
    {
        int index = m_LoadingQueue.FindIndex(info => info.m_UnitController == unitController);
        if (index < 0) return;
        Info_InGame info = m_LoadingQueue[index];
        m_LoadingQueue.RemoveAt(index);
        if (unitController.p_UnitState.IsDead() && unitController.GetControllerType() != UnitController.eControllerType.PLAYER)
        {
            Debug.LogWarning("A dead unit gets no model: ", info.m_ModelName);
            return;
        }
        if (RuntimeObjectManager.Instance?.NewModel(info.m_ModelName, Vector3.Zero, Quaternion.Identity) is not { } model) return;
        unitController.ingame = model;
        unitController.playAni_OnLoadingComplete();
        Debug.Log("Model loaded: ", info.m_ModelName);
    }

    /// <summary>Removes a unit's model, and keeps it in the pool if its type is used often. A unit that is still waiting is removed from the queue.</summary>
    public void deleteUnit_Ingame(UnitController unitController)
    {
        if (m_LoadingQueue.RemoveAll(info => info.m_UnitController == unitController) > 0)
            Debug.Log("A unit has gone before its model was loaded: ", unitController.p_UnitData.UnitMetaData.Look);
        if (unitController.ingame is not { } model) return;
        unitController.ingame = null;
        eOBJECT_TYPE type = UnitKind.Of(unitController.p_UnitData.UnitMetaData.UnitType).ObjectType;
        RuntimeObjectManager.Instance?.Remove(eOBJECT_TYPE.Model, model, bPool: unitController.m_Pool && IsPoolUnit(type));
    }

    protected override void Start() => Every(MODEL_INTERVAL, LoadNext);

    static bool IsPoolUnit(eOBJECT_TYPE eType) => eType is eOBJECT_TYPE.PC or eOBJECT_TYPE.OtherPC or eOBJECT_TYPE.Monster or eOBJECT_TYPE.BattleNPC;

    /// <summary>Whether a zone is loading, a cut-scene is playing or a boss is being introduced. Loading a model could cause a slow frame then.</summary>
    static bool IsBusy()
    {
        if (GameManager.Instance is { p_LoadedState: GameManager.LOAD_STATE.LOADING } || SceneManager.Instance?.IsPlayingCutscene == true) return true;
        bool introduces = UnitManager.Instance?.GetUnit(DataManager.Instance.Access<Dungeon>().BossEventInstantID) is not null;
        if (introduces) Debug.Log("No models are loaded while a boss is introduced.");
        return introduces;
    }

    /// <summary>
    /// Loads the next model. Players come after all other units; of the same type, the nearest comes first. If there are too many players, those who have to
    /// wait are skipped.
    /// </summary>
    void LoadNext()
    {
        if (m_LoadingQueue.Count == 0 || UnitManager.Instance?.PC is not { } pc || IsBusy()) return;
        Vector3 here = pc.p_Transform.Position;
        bool crowded = m_OtherPcBotCount >= (Main.Instance?.m_OtherPCMaxCount ?? MOST_PLAYERS);
        Info_InGame next = m_LoadingQueue.Where(info =>
            !crowded || info.m_UnitController.GetControllerType() != UnitController.eControllerType.PLAYER || IsAlwaysSeen(info.m_UnitController, pc))
            .OrderByDescending(info => info.m_UnitType).ThenBy(info => Vector3.DistanceSquared(info.m_Pos, here)).FirstOrDefault();
        if (next.m_UnitController is not null) createUnit_Ingame(next.m_UnitController);
    }

    /// <summary>
    /// Whether a player gets a model even if there are too many players. In matches, wars, mini-games and most dungeons all players do; elsewhere party
    /// members, friends and enemies.
    /// </summary>
    static bool IsAlwaysSeen(UnitController player, PCController pc)
    {
        Data.World world = DataManager.Instance.Access<Data.World>();
        if (world.IsColosseum || world.IsMiniGame || world.IsGuildWar) return true;
        if (world.IsDungeon && MetaTable.Instance.Get<dungeon_data>(world.ZoneMetaData!.Zone_ex_meta_id) is { Type: not DungeonType_e.SpecialWyrmhold })
            return true;
        (long id, long party) = (player.p_UnitData.PcDbId, pc.p_UnitData.GetData64(SyncVar.PC_PARTY_ID1));
        return player is PCController || (party != 0 && party == player.p_UnitData.GetData64(SyncVar.PC_PARTY_ID1))
            || DataManager.Instance.Access<Party>().IsMyPartyMember(id)
            || DataManager.Instance.Access<Friend>().GetFriendInfo(social_relationship._friend, id).nCharDbId != 0
            || pc.p_UnitState.canAttackTarget(player, bTarget: false);
    }
}
