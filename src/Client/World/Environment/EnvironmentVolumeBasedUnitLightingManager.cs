using unit_meta;

namespace Ardo.World;

/// <summary>Lights every unit as the place where it stands, not where the player stands.</summary>
public sealed class EnvironmentVolumeBasedUnitLightingManager : AutoSingletonMB<EnvironmentVolumeBasedUnitLightingManager>
{
    readonly Dictionary<int, EnvironmentVolumeBasedUnitLightManagement> m_lightManagementWorkList = [];

    public void AddNewUnitLightManagement(UnitRender unitRender, UnitData unit)
    {
        bool? moves = Moves(unit.UnitMetaData.UnitType);
        if (moves is not null) m_lightManagementWorkList.TryAdd(unitRender.InstanceId, new(unitRender.p_Renderers, unitRender.Node, m_staticObject: moves == false));
    }

    /// <summary>For what goes along with a unit.</summary>
    public void AddNewUnitLightManagement(Component model, IReadOnlyList<Renderer> renderers) => m_lightManagementWorkList.TryAdd(model.InstanceId, new(renderers, model.Node, m_staticObject: false));

    public void RemoveUnitLightManagement(Component model) => m_lightManagementWorkList.Remove(model.InstanceId);

    public void Release() => m_lightManagementWorkList.Clear();

    protected override void Update()
    {
        foreach (EnvironmentVolumeBasedUnitLightManagement management in m_lightManagementWorkList.Values) management.Update();
    }

    /// <summary>None for what lies about and is lit like the ground.</summary>
    static bool? Moves(UnitType_e type) => type switch
    {
        UnitType_e.Pc or UnitType_e.BattleNpc or UnitType_e.Monster or UnitType_e.Boss or UnitType_e.Bot or UnitType_e.WithNpc or UnitType_e.MoveNpc => true,
        UnitType_e.Npc or UnitType_e.Gimmick or UnitType_e.Prop or UnitType_e.Crops or UnitType_e.Flag => false,
        _ => null,
    };
}
