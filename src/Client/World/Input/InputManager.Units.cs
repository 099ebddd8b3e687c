using Ardo.Auto;
using Ardo.Combat;
using Ardo.Data;
using Ardo.Net;
using Ardo.Runs;
using Ardo.Ui;
using unit_meta;

namespace Ardo.World;

// Taps on units. An enemy becomes the target; the character walks to any other unit.
public sealed partial class InputManager
{
    /// <summary>Tolerance for taps in metres, because a finger is wider than the point that is reported.</summary>
    const float FINGER = 0.25f;

    /// <summary>Distance in metres within which the attack button talks to NPCs and uses objects.</summary>
    const float SPEAKS = 3;

    /// <summary>An NPC or object within this distance, in metres, needn't be in front of the character.</summary>
    const float BESIDE = 1.42f;

    /// <summary>Instance ids of the units that were under the finger when the touch began.</summary>
    readonly List<int> m_listTouchUnit = [];

    /// <summary>The name or icon that was under the finger when the touch began.</summary>
    WorldButton? m_pStatusTouch;

    static bool MaySelect => !DataManager.Instance.Access<FieldPvp>().IsPvpPC && UIManager.Instance?.GetOpenWindow(eUI_TYPE.Picture) is null;

    /// <summary>The share of a unit's radius that its body fills.</summary>
    const float BODY = 0.65f;

    /// <summary>Returns all visible units at a point of the screen: first the units whose body is hit, from near to far, then near misses.</summary>
    public static List<UnitController> UnitsAt(Vector2 pos)
    {
        if (View?.MainCamera is not { } camera || UnitManager.Instance is not { } manager) return [];
        Ray ray = camera.RayAt(pos);
        float free = Physics.Cast(ray, camera.Far, CameraHandler.ViewBlockingLayers, out Hit hit) ? hit.Distance + 1 : camera.Far;
        return [.. manager.Units.Where(unit => unit.Node.ActiveInTree).Select(unit => (Unit: unit, Met: Meet(unit, ray)))
            .Where(near => near.Met.Distance < free).OrderBy(near => near.Met.Beside).ThenBy(near => near.Met.Distance).Select(near => near.Unit)];
    }

    /// <summary>For developers: asks the server about the unit under the pointer.</summary>
    public static void TouchUnit(Vector2 pos)
    {
        if (!Main.IsDevelopment || UnitsAt(pos) is not [var unit, ..]) return;
        Vector3 place = unit.p_Transform.Position;
        NetworkManager.Instance?.cq_chatting_1("requserinfo", [unit.p_UnitData.InstantID, place.X, place.Y, place.Z, unit.Yaw]);
    }

    /// <summary>Taps the name, icon or speech bubble at a point. Returns whether there is one.</summary>
    public static bool TouchScreenUI(Vector2 pos)
    {
        WorldButton? sign = WorldButtonAt(pos);
        sign?.Touch();
        return sign is not null;
    }

    /// <summary>Handles a short touch that a widget has received but that is meant for a unit behind it. Returns whether a unit was tapped.</summary>
    public bool Tap(Vector2 pos)
    {
        TouchStartUnit(pos, bHasty: false);
        return TouchEndUnit(pos);
    }

    /// <param name="bHasty">Whether the touch was meant for a window that has just closed.</param>
    void TouchStartUnit(Vector2 pos, bool bHasty)
    {
        m_listTouchUnit.Clear();
        bool may = MaySelect && !bHasty;
        m_pStatusTouch = may ? WorldButtonAt(pos) : null;
        if (may) m_listTouchUnit.AddRange(UnitsAt(pos).Where(unit => unit != Pc).Select(unit => unit.p_UnitData.InstantID));
    }

    /// <summary>
    /// Selects the unit that was under the finger both when the touch began and when it ended; if there are several, the foremost one. Returns whether there is
    /// one.
    /// </summary>
    bool TouchEndUnit(Vector2 pos)
    {
        if (m_pStatusTouch.Live() is { } status && WorldButtonAt(pos) == status) return TouchScreenUI(pos);
        return m_listTouchUnit.Count > 0 && UnitsAt(pos).Where(unit => m_listTouchUnit.Contains(unit.p_UnitData.InstantID)).Any(Choose);
    }

    /// <summary>Selects a unit or walks to it. Returns false if that isn't possible, so that the tap goes to the unit behind it.</summary>
    bool Choose(UnitController unit)
    {
        unit_data row = unit.p_UnitData.UnitMetaData;
        if (unit.GetControllerType() == UnitController.eControllerType.PLAYER) ChoosePlayer(unit);
        else if (Approaches(unit)) Approach(unit);
        else if (row.UnitType is UnitType_e.Monster or UnitType_e.Boss && IsSelectable(unit)) Pc?.p_TargetProcessor.SetTarget(unit, 0);
        else
        {
            if (row.UnitType == UnitType_e.Prop) AutoPlayManager.Instance.SetPropTarget(unit);
            return false;
        }
        return true;
    }

    /// <summary>
    /// Opens the menu for the tapped player. In hide-and-seek there is no such menu, since it would tell who is disguised; in delivery king, walks to him
    /// instead, to help him up.
    /// </summary>
    void ChoosePlayer(UnitController unit)
    {
        if (IsSelectable(unit) && Pc?.p_UnitState.canAttackTarget(unit, true) == true) Pc.p_TargetProcessor.SetTarget(unit, 0);
        minigame_meta.minigame_type? game = DataManager.Instance.Access<MiniGame>().MiniGameMeta?.Type;
        if (game == minigame_meta.minigame_type.pet) Approach(unit);
        else if (game != minigame_meta.minigame_type.hide_seek) MessageSender.Instance.CharChoiceEnable([.. m_listTouchUnit]);
    }

    static WorldButton? WorldButtonAt(Vector2 pos) => UnitProudUI.TouchAt(pos) ?? UnitStatusUI.TouchAt(pos);

    static bool IsSelectable(UnitController unit) => !unit.p_UnitState.IsDead() && !unit.p_UnitData.UnitMetaData.Not_selectable;

    /// <summary>Walks to a unit, and talks to it or uses it.</summary>
    static void Approach(UnitController unit)
    {
        // If the character is already walking to this NPC, a held or repeated key is ignored. Otherwise a second dialogue would follow the first one.
        bool isKnown = unit.p_UnitData.UnitMetaData.UnitType == UnitType_e.Npc && AutoPlayManager.Instance.ApproachedUnit == unit;
        if (!isKnown) AutoPlayManager.Instance.PlayAuto(new ApproachContollerData(unit), bForceStart: false);
    }

    /// <summary>
    /// Returns the nearest NPC or object that the character can talk to or use. It has to be in front of him or right beside him. Null during a fight.
    /// </summary>
    static UnitController? FindListener(bool isRepeat)
    {
        if (Pc is not { } pc || IsFighting(pc, isRepeat)) return null;
        if (UnitManager.Instance?.GetAroundUnitList(pc, SPEAKS) is not { Count: > 0 } around) return null;
        if (around.Exists(unit => pc.p_UnitState.canAttackTarget(unit, true))) return null;
        Vector3 here = pc.p_Transform.Position;
        return around.Where(IsMeant).MinBy(unit => Vector3.DistanceSquared(unit.p_Transform.Position, here));

        // The attack button ignores decoration such as a lantern, which can only be tapped. The player means the NPC beside it.
        bool IsMeant(UnitController unit) => Approaches(unit) && (unit is not GimmickController gimmick || RunProcessor.IsGame || gimmick.HasPurpose())
            && (Vector3.Dot(unit.p_Transform.Position - here, pc.p_Transform.Forward) > 0 || Vector3.Distance(unit.p_Transform.Position, here) < BESIDE);
    }

    /// <summary>
    /// Whether the attack button is meant for enemies now. In fields the player nearly always has a target, so a target alone doesn't mean that he is fighting.
    /// </summary>
    static bool IsFighting(PCController pc, bool isRepeat)
    {
        if (!pc.IsBattle) return false;
        UnitController? target = pc.p_TargetProcessor.IsTarget() ? pc.p_TargetProcessor.p_Target : null;
        if (target is { IsBattle: true } or OtherPCController) return true;
        // A button that is held goes on attacking after an enemy's death, but doesn't interrupt a walk to an NPC or object.
        bool strikes = pc.p_UnitState.IsSkill();
        if (isRepeat && strikes && !AutoPlayManager.Instance.IsApproach) return true;
        double range = SkillManager.Instance.GetNormalSkill(0)?.AttackDistance ?? 0;
        // A target that attacks nobody counts only while the character attacks it.
        if (strikes && target is not null && Away(target) < range) return true;
        // Whoever attacks the character may still be a few steps away.
        return UnitManager.Instance?.Units.Any(unit => unit is MonsterController { AttackTarget: PCController } && !unit.p_UnitState.IsDead()
            && Away(unit) < range + SPEAKS) == true;

        float Away(UnitController unit) => Vector3.Distance(unit.p_Transform.Position, pc.p_Transform.Position);
    }

    /// <summary>Whether the character walks to this unit when it is tapped, to talk to it or to use it.</summary>
    static bool Approaches(UnitController unit) => unit is GimmickController gimmick
        ? !gimmick.IsFishingSpot && AutoApproachController.CanUse(gimmick)
        : unit.p_UnitData.UnitMetaData is { UnitType: UnitType_e.Npc, Not_selectable: false } or { UnitType: UnitType_e.Crops } || GameManager.CanHelpUp(unit);

    /// <summary>Returns the distance at which a ray hits a unit, which counts as an upright cylinder; infinity if it misses.</summary>
    internal static float DistanceTo(UnitController unit, Ray ray) => Meet(unit, ray).Distance;

    /// <summary>Returns the distance at which a ray hits a unit, and how far the ray passes beside the unit's body. Near misses count as hits.</summary>
    static (float Distance, float Beside) Meet(UnitController unit, Ray ray)
    {
        unit_data row = unit.p_UnitData.UnitMetaData;
        (float height, float radius) = ((float)Math.Max(row.Height, 0.5), (float)Math.Max(row.Radius, 0.3) + FINGER);
        Vector3 foot = unit.p_Transform.Position, away = foot - ray.Origin;
        // The point of the ray that is nearest to the unit's vertical axis. If the ray itself is vertical, any point will do.
        float flat = ray.Direction.X * ray.Direction.X + ray.Direction.Z * ray.Direction.Z;
        float along = flat > 1e-6f ? (away.X * ray.Direction.X + away.Z * ray.Direction.Z) / flat : away.Length();
        Vector3 nearest = ray.Origin + ray.Direction * along - foot;
        float aside = (nearest with { Y = 0 }).Length();
        bool meets = along > 0 && aside < radius && nearest.Y > -FINGER && nearest.Y < height + FINGER;
        float beside = Math.Max(aside - ((radius - FINGER) * BODY), Math.Max(-nearest.Y, nearest.Y - height));
        return meets ? (along, Math.Max(0, beside)) : (float.PositiveInfinity, 0);
    }
}
