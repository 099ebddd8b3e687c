using Ardo.World;

namespace Ardo.Assets;

// The models of units: they come one after the other, so that a crowd doesn't hold the game up.
public sealed partial class RuntimeObjectManager
{
    const float MODEL_INTERVAL = 0.1f;

    readonly List<Info_InGame> m_LoadingQueue = [];

    readonly record struct Info_InGame(UnitController Unit, string ModelName, eOBJECT_TYPE UnitType);

    /// <summary>Lets a unit wait for its model.</summary>
    public void addInfo_ingame(UnitController unit, string modelName, eOBJECT_TYPE unitType) => m_LoadingQueue.Add(new(unit, modelName, unitType));

    /// <summary>Gives a waiting unit its model now.</summary>
    public void createUnit_Ingame(UnitController unit)
    {
        int index = m_LoadingQueue.FindIndex(info => info.Unit == unit);
        if (index < 0) return;
        string name = m_LoadingQueue[index].ModelName;
        m_LoadingQueue.RemoveAt(index);
        if (NewModel(name, Vector3.Zero, Quaternion.Identity) is { } model) unit.SetModel(model);
    }

    /// <summary>Takes a unit's model back for the next one like it, or ends its waiting.</summary>
    public void deleteUnit_Ingame(UnitController unit)
    {
        m_LoadingQueue.RemoveAll(info => info.Unit == unit);
        if (unit.TakeModel() is { } model) Remove(eOBJECT_TYPE.Model, model, bPool: true);
    }

    protected override void Start() => Every(MODEL_INTERVAL, LoadNext);

    /// <summary>Players come last, for whoever stands in the town is part of it; of one kind the nearest comes first.</summary>
    void LoadNext()
    {
        if (m_LoadingQueue.Count == 0 || UnitManager.Instance?.PC is not { } pc) return;
        Vector3 here = pc.p_Transform.Position;
        Info_InGame next = m_LoadingQueue.OrderByDescending(info => info.UnitType).ThenBy(info => Vector3.DistanceSquared(info.Unit.p_Transform.Position, here)).First();
        if (next.UnitType != eOBJECT_TYPE.OtherPC || MayShowPlayer()) createUnit_Ingame(next.Unit);
    }

    static bool MayShowPlayer() =>
        UnitManager.Instance!.Units.Count(unit => unit is OtherPCController { p_UnitParts: not null } and not PCController) < Main.Instance?.m_OtherPCMaxCount;
}
