using Ardo.Assets;
using Ardo.Companions;
using Ardo.Data;
using Ardo.Wire;
using ardo_msg_area;
using unit_meta;

namespace Ardo.World;

/// <summary>Knows every unit of the zone, in the order in which they came.</summary>
public sealed partial class UnitManager : SingletonMB<UnitManager>
{
    readonly OrderedDictionary<int, UnitController> m_dicUnits = [];

    UnitController[]? m_arrUnits;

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

    public UnitController? GetUnit(int nInstantId) => m_dicUnits.GetValueOrDefault(nInstantId);

    public bool IsPc(int nInstantId) => PC?.p_UnitData.InstantID == nInstantId;

    public bool IsOtherPC(int nInstantId) => !IsPc(nInstantId) && GetUnit(nInstantId)?.GetControllerType() == UnitController.eControllerType.PLAYER;

    /// <summary>Puts clothes, gear and colours on a player's model.</summary>
    public static void UpdateParts(UnitController unit)
    {
        if (unit.p_UnitParts is not { } parts || unit.p_UnitData.CharacterMetaData is not { } row) return;
        UnitData data = unit.p_UnitData;
        CommonFunc.GetCharacterColors(data[SyncVar.PC_HAIR_COLOR_INDEX], data[SyncVar.PC_EYE_COLOR_INDEX], data[SyncVar.PC_SKIN_COLOR_INDEX], out Color hair, out Color eye, out Color skin);
        parts.SetHairColor(hair);
        parts.SetEyeColor(eye);
        parts.SetSkinColor(skin);
        CommonFunc.OnSetParts(parts, data.EquipItemInfoList2, data.m_EquipCostume, row.Sex, row.Meta_id, bUseSystemCostume: true, bViewChair: false);
    }

    /// <summary>Takes a unit out of the world.</summary>
    public void RemoveUnit(int nInstantId)
    {
        if (!m_dicUnits.Remove(nInstantId, out UnitController? unit))
        {
            Debug.LogWarningFormat("{0} unit is arleady remove!!", nInstantId);
            return;
        }
        m_arrUnits = null;
        PetManager.Instance.DeletePet(nInstantId);
        MessageSender.Instance.GameEnableUnitStatusBar(nInstantId, false, false, false, false, false);
        RuntimeObjectManager.Instance?.deleteUnit_Ingame(unit);
        unit.Release();
        unit.Node.Destroy();
        if (unit == PC) PC = null;
    }

    public void RemoveAllUnit(bool includePlayer)
    {
        foreach (UnitController unit in Units)
            if (includePlayer || unit != PC) RemoveUnit(unit.p_UnitData.InstantID);
    }

    protected override void Update()
    {
        foreach (UnitController unit in (UnitController[])Units) unit.UpdateUnit();
        if (PC is { } pc) PushOut(pc);
    }

    protected override void OnDestroyed() => RemoveAllUnit(includePlayer: true);

    /// <summary>Makes a unit at its place; its model comes in its turn.</summary>
    UnitController? Spawn(UnitKind? own, fade_in_info info, IReadOnlyDictionary<SyncVar, int> variables)
    {
        int nMetaId = variables.GetValueOrDefault(SyncVar.UNIT_META_ID), nInstantId = variables.GetValueOrDefault(SyncVar.UNIT_INSTANT_ID);
        if (nInstantId == 0 || MetaTable.Instance.Get<unit_data>(nMetaId) is not { } row)
        {
            Debug.LogWarningFormat("{0} unit id is null!!", nMetaId);
            return null;
        }
        // The newest record of a unit counts.
        if (m_dicUnits.ContainsKey(nInstantId)) RemoveUnit(nInstantId);
        UnitKind kind = own ?? UnitKind.Of(row.UnitType);
        Vector3 place = new((float)info.Pos_x, (float)info.Pos_y, (float)info.Pos_z);
        NavMeshManager.getNearestPoint(place, ref place);
        Node node = new($"unit_{nInstantId}") { Layer = Layers.Index(kind.Layer), Position = place, Rotation = Space.Euler(0, (float)info.Pos_angle, 0) };
        UnitController unit = kind.AddController(node);
        unit.Initialize(row, info, variables);
        m_dicUnits.Add(nInstantId, unit);
        m_arrUnits = null;
        RuntimeObjectManager.Instance?.addInfo_ingame(unit, ConfigData.BundleRootPath + row.Look, kind.ObjectType);
        return unit;
    }
}
