/*
 * Gives each registered model its own light management, keyed by the model's instance id, and
 * steps these once per frame. An id is in the work list or the rest list, but not in both. Static
 * models move to the rest list once their light is settled, and a new weather id brings them back.
 * Whoever adds a model ends its management through removal or a full release, which also stops its
 * waiting routine.
 */
using unit_meta;
using Management = Ardo.World.EnvironmentVolumeBasedUnitLightManagement;

namespace Ardo.World;

/// <summary>Lights each unit by the area in which the unit stands, not by the player's area.</summary>
public sealed class EnvironmentVolumeBasedUnitLightingManager : AutoSingletonMB<EnvironmentVolumeBasedUnitLightingManager>
{
    readonly List<int> m_removeTarget = [];
    readonly Dictionary<int, Management> m_lightManagementWorkList = [];

    /// <summary>Models that never move. They are updated only when the weather changes.</summary>
    readonly Dictionary<int, Management> m_restList = [];

    int m_nWeatherMetaId;

    /// <summary>Returns whether units of this type move; null for types that are lit like the ground.</summary>
    public static bool? Moves(UnitType_e type) => type switch
    {
        UnitType_e.Pc or UnitType_e.BattleNpc or UnitType_e.Monster or UnitType_e.Boss => true,
        UnitType_e.Bot or UnitType_e.WithNpc or UnitType_e.MoveNpc => true,
        UnitType_e.Npc or UnitType_e.Gimmick or UnitType_e.Prop or UnitType_e.Crops or UnitType_e.Flag => false,
        _ => null,
    };

    public void AddNewUnitLightManagement(UnitRender unitRender, UnitData unit)
    {
        // Npc gives false and so becomes a static object, while a type that gives null is not
        // registered.
        if (Moves(unit.UnitMetaData.UnitType) is { } moves) Add(unitRender, unitRender.p_Renderers, staticObject: !moves);
    }

    /// <summary>Adds a model that accompanies a unit, such as a pet.</summary>
    public void AddNewUnitLightManagement(Component nonUnitRender, List<Renderer> renderers) =>
        Add(nonUnitRender, renderers, staticObject: false);

    public void RemoveUnitLightManagement(Component model)
    {
        if (m_lightManagementWorkList.Remove(model.InstanceId, out Management? management)
            || m_restList.Remove(model.InstanceId, out management))
            management.Release();
    }

    public void Release()
    {
        // Resting managements go back to the work list first, so the one loop below releases them
        // too.
        Wake();
        foreach (Management management in m_lightManagementWorkList.Values) management.Release();
        m_lightManagementWorkList.Clear();
    }

    protected override void Update()
    {
        if (EnvironmentManager.Instance?.ShownWeatherMetaId is { } weather && weather != m_nWeatherMetaId)
        {
            m_nWeatherMetaId = weather;
            // Must run before the loop, so woken models compare their weather id in this same
            // frame. One whose area stays the same rests again at once; otherwise it stays until
            // its transition ends.
            Wake();
        }
        foreach ((int id, Management management) in m_lightManagementWorkList)
        {
            management.Update();
            // Ids are only collected here, because moving entries now would change the dictionary
            // during its enumeration.
            if (management.ProcessEnd) m_removeTarget.Add(id);
        }
        foreach (int id in m_removeTarget)
            if (m_lightManagementWorkList.Remove(id, out Management? management)) m_restList[id] = management;
        m_removeTarget.Clear();
    }

    void Add(Component model, List<Renderer> renderers, bool staticObject)
    {
        // This check comes before the constructor, which already starts a routine on this manager.
        if (m_lightManagementWorkList.ContainsKey(model.InstanceId) || m_restList.ContainsKey(model.InstanceId)) return;
        m_lightManagementWorkList[model.InstanceId] = new(renderers, model.Node, this, staticObject);
    }

    void Wake()
    {
        foreach ((int id, Management management) in m_restList) m_lightManagementWorkList[id] = management;
        m_restList.Clear();
    }
}
