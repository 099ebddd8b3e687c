using Ardo.Combat;
using Ardo.Data;
using ardo_msg_area;
using unit_meta;

namespace Ardo.World;

/// <summary>Knows every unit of the zone, in the order in which they came.</summary>
public sealed partial class UnitManager : SingletonMB<UnitManager>
{
    readonly OrderedDictionary<int, UnitController> m_dicUnits = [];

    UnitController[]? m_arrUnits;
    IDisposable? m_limit, m_shadows;

    /// <summary>The player's own character; none before it stands in the zone.</summary>
    public PCController? PC
    {
        get;
        private set
        {
            field = value;
            DataManager.Instance.Player = value?.p_UnitData;
        }
    }

    /// <summary>All units as they are now; the list doesn't change while units come and go.</summary>
    public IReadOnlyList<UnitController> Units => m_arrUnits ??= [.. m_dicUnits.Values];

    /// <summary>The same for loops of each frame, which shall leave nothing to clear away.</summary>
    public ReadOnlySpan<UnitController> Everybody => (UnitController[])Units;

    public UnitController? GetUnit(int nInstantId) => m_dicUnits.GetValueOrDefault(nInstantId);

    public bool IsPc(int nInstantId) => PC?.p_UnitData.InstantID == nInstantId;

    /// <summary>Another player; with bots, whoever is led like one.</summary>
    public bool IsOtherPC(int nInstantId, bool includeBot = true) => !IsPc(nInstantId) && GetUnit(nInstantId) is { } unit
        && (includeBot ? unit.GetControllerType() == UnitController.eControllerType.PLAYER : unit.p_UnitData.UnitMetaData.UnitType == UnitType_e.Pc);

    /// <summary>Takes a unit out of the world.</summary>
    public void RemoveUnit(int nInstantId)
    {
        if (GetUnit(nInstantId) is not { } unit)
        {
            Debug.LogWarningFormat("{0} unit is arleady remove!!", nInstantId);
            return;
        }
        if (PC.Live()?.p_TargetProcessor is { } aim && aim.p_Target == unit) aim.ClearTarget();
        Unregister(unit);
        unit.Release();
        unit.Node.Destroy();
        if (unit == PC) PC = null;
    }

    /// <summary>Empties the zone; when only its phase changes, other players are seen to go.</summary>
    public void RemoveAllUnit(bool includePlayer, bool phase = false)
    {
        foreach (UnitController unit in Units)
        {
            if (unit == PC && !includePlayer) continue;
            if (phase && IsOtherPC(unit.p_UnitData.InstantID)) LogicManager.ShowEffect(ConfigData.WARP_PATH, unit.p_Transform.Position, Quaternion.Identity);
            RemoveUnit(unit.p_UnitData.InstantID);
        }
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        m_limit = MessageManager.Instance?.Listen<Message.SystemPlayerLimit>(message => deleteOtherUnitPart(message.nCount));
        m_shadows = MessageManager.Instance?.Listen<Message.SystemShadows>(_ => setShadow());
    }

    protected override void Update()
    {
        foreach (UnitController unit in Everybody) unit.UpdateUnit();
        UpdateObstacles();
    }

    protected override void OnDestroyed()
    {
        m_limit?.Dispose();
        m_shadows?.Dispose();
        RemoveAllUnit(includePlayer: true);
    }

    /// <summary>Makes a unit known under its number; its model comes in its turn.</summary>
    void Register(UnitController unit, fade_in_info info)
    {
        unit.Initialize(info);
        m_dicUnits.Add(unit.p_UnitData.InstantID, unit);
        m_arrUnits = null;
        if (unit is PropController { IsObstacle: true }) m_listObstacle.Add(unit);
        unit.RequestModel();
    }

    void Unregister(UnitController unit)
    {
        m_dicUnits.Remove(unit.p_UnitData.InstantID);
        m_arrUnits = null;
        m_listObstacle.Remove(unit);
        MessageSender.Instance.GameEnableUnitStatusBar(unit.p_UnitData.InstantID, false, false, false, false, false);
        unit.deleteUnitPart();
    }
}
