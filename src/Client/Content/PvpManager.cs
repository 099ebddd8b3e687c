using Ardo.Data;

namespace Ardo.Content;

/// <summary>Tells of the duel in the field that the player fights.</summary>
public static class PvpManager
{
    static FieldPvp Duels => DataManager.Instance.Access<FieldPvp>();

    public static bool IsPvpPC() => Duels.IsPvpPC;

    /// <summary>The other one of the duel; 0 without one.</summary>
    public static int GetTargetUnitInstanceId() => Duels.GetPvpInfoPC()?.OtherInstantId ?? 0;
}
