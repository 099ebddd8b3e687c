using Ardo.Combat;
using Ardo.Data;
using ardo_msg_area;
using unit_meta;

namespace Ardo.World;

/// <summary>All units of the zone, in the order in which they appeared.</summary>
public sealed partial class UnitManager : SingletonMB<UnitManager>
{
    readonly OrderedDictionary<int, UnitController> m_dicUnits = [];

    UnitController[]? m_arrUnits;
    IDisposable? m_limit, m_shadows;

    /// <summary>The player's own character; null until it has been created in the zone.</summary>
    public PCController? PC
    {
        get;
        private set
        {
            field = value;
            DataManager.Instance.Player = value?.p_UnitData;
        }
    }

    /// <summary>All current units. A list that has been returned doesn't change when units appear or disappear.</summary>
    public IReadOnlyList<UnitController> Units => m_arrUnits ??= [.. m_dicUnits.Values];

    /// <summary>All current units, for loops that run in each frame: enumerating a span allocates no memory.</summary>
    public ReadOnlySpan<UnitController> Everybody => (UnitController[])Units;

    public UnitController? GetUnit(int nInstantId) => m_dicUnits.GetValueOrDefault(nInstantId);

    public bool IsPc(int nInstantId) => PC?.p_UnitData.InstantID == nInstantId;

    /// <summary>Whether the unit is another player. Bots can be included.</summary>
    public bool IsOtherPC(int nInstantId, bool includeBot = true) => !IsPc(nInstantId) && GetUnit(nInstantId) is { } unit
        && (includeBot ? unit.GetControllerType() == UnitController.eControllerType.PLAYER : unit.p_UnitData.UnitMetaData.UnitType == UnitType_e.Pc);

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

    /// <summary>
    /// Removes all units. With <paramref name="phase"/> (the player enters or leaves his own instance of the zone), other players disappear with an effect.
    /// </summary>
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

    /// <summary>Registers a unit by its instance id, and puts it into the queue for its model.</summary>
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
