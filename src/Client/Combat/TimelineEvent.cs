/*
 * Looks up the handler for a timeline row's event type and runs it for the unit at the root of
 * this component's node. Initialize must find that unit first; before it and after Release, Run
 * does nothing, which is why the handlers can use m_Owner without a check. Positions come from
 * Offset, turned by the unit's yaw in At. Effects are filtered by options and distance before they
 * are played, while hits are passed to the unit's collider and projectiles get the skill's id and
 * hit index.
 */
using System.Collections.Frozen;
using Ardo.Data;
using Ardo.Items;
using Ardo.Options;
using Ardo.Wire;
using Ardo.World;
using action_meta;
using ardo_define;
using BeAttacked_e = skill_meta.BeAttacked_e;

namespace Ardo.Combat;

/// <summary>Executes the events on an action's timeline: hits, warning areas, projectiles, effects, sounds and camera movements.</summary>
public sealed partial class TimelineEvent : Component
{
    /// <summary>
    /// The distance from the player beyond which effects are skipped, for units whose own
    /// EffectDistance is 0 or less.
    /// </summary>
    const int DEFAULT_DISTANCE = 30;
    /// <summary>
    /// The tag of the effect parts that ShowChildEffect switches on or off.
    /// </summary>
    const string SUB_EFFECT = "SubFx";

    /// <summary>The handler of each event type. A handler gets the event's row and the index of the event's first hit within the skill.</summary>
    static readonly FrozenDictionary<TimeLineEventType_e, Action<TimelineEvent, timeline_event, int>> s_Run =
        new Dictionary<TimeLineEventType_e, Action<TimelineEvent, timeline_event, int>>
    {
        [TimeLineEventType_e.EventCrash] = Hit,
        [TimeLineEventType_e.EventCrashForCube] = Hit,
        [TimeLineEventType_e.EventCrashForSector] = Hit,
        [TimeLineEventType_e.EventSound] = (on, row, _) => on.EventSound(row),
        [TimeLineEventType_e.EventWorldSound] = (_, row, _) => EventWorldSound(row),
        [TimeLineEventType_e.EventProjectile] = (on, row, index) => on.EventProjectile(row, row.Projectile_path, index),
        [TimeLineEventType_e.EventProjectileEx] = (on, row, index) => on.EventProjectile(row, row.Projectile_path, index),
        [TimeLineEventType_e.EventNonCollisionProjectile] = (on, row, _) => on.EventProjectile(row, row.Projectile_path, 0),
        [TimeLineEventType_e.EventThrowingPotion] = (on, row, index) =>
            on.EventProjectile(row, ItemManager.GetResPath(on.m_Owner!.p_UnitSkill.UsedItemMetaData, sex_e.male), index),
        [TimeLineEventType_e.EventAIProjectile] = (on, row, _) => on.EventAIProjectile(row),
        [TimeLineEventType_e.EventBossStateText] = (_, row, _) => GameManager.SetBossStateText(LocalizeText.Translation(row.String_meta_id)),
        [TimeLineEventType_e.EventGuideCrashForCircle] = (on, row, _) => on.EventGuideCrashForCircle(row),
        [TimeLineEventType_e.EventGuideProjectileCrashForCircle] = (on, row, _) => on.EventGuideCrashForCircle(row),
        [TimeLineEventType_e.EventGuideCrashForDoughnut] = (on, row, _) => on.EventGuideCrashForDoughnut(row),
        [TimeLineEventType_e.EventGuideCrashForQuad] = (on, row, _) => on.EventGuideCrashForQuad(row),
        [TimeLineEventType_e.EventGuideCrashForSector] = (on, row, _) => on.EventGuideCrashForSector(row),
        [TimeLineEventType_e.EventCameraZoom] = (on, row, _) => on.EventCameraZoom(row),
        [TimeLineEventType_e.EventCameraShake] = (on, row, _) => on.EventCameraShake(row),
        [TimeLineEventType_e.EventCameraBlur] = (on, row, _) => on.EventCameraBlur(row),
        [TimeLineEventType_e.EventCameraWhiteOut] = (on, row, _) => on.EventCameraWhiteOut(row),
        [TimeLineEventType_e.EventMeshFade] = (on, row, _) => on.m_Owner!.p_UnitRender.SetMeshVisible(row.Visable_mesh),
        [TimeLineEventType_e.EventCutScene] = (on, row, _) => on.EventCutScene(row.Cutscene_path),
        [TimeLineEventType_e.EventEffect] = (on, row, _) => on.EventEffect(row),
    }.ToFrozenDictionary();

    /// <summary>
    /// Bones by name. A bone that wasn't found is stored as null, so that the search through the
    /// children isn't repeated for each event.
    /// </summary>
    readonly Dictionary<string, Node?> m_dicCachedBone = [];

    UnitController? m_Owner;
    /// <summary>
    /// True for units other than the player's own. Besides the distance check, it decides whether
    /// the option eMyOn suppresses the unit's effects.
    /// </summary>
    bool m_checkEffectDistance;

    /// <summary>Whether an event hits targets, and so has a hit index within its skill.</summary>
    public static bool IsAttack(timeline_event row) => SkillHits.IsHit(row);

    /// <summary>Returns the number of hit indices that an event uses: one for itself, and one for each repeated hit.</summary>
    public static int HitsOf(timeline_event row) => SkillHits.HitsOf(row);

    /// <summary>
    /// Clearing the bones matters when the component is used again, because cached nodes could
    /// belong to an earlier model.
    /// </summary>
    public void Initialize()
    {
        m_Owner = Node.Root.Get<UnitController>();
        m_checkEffectDistance = m_Owner is not PCController;
        m_dicCachedBone.Clear();
    }

    public void Release()
    {
        m_Owner = null;
        m_dicCachedBone.Clear();
    }

    /// <summary>
    /// Must be called after Initialize, which sets the flag again. It also exempts the unit from
    /// the option eMyOn.
    /// </summary>
    public void DontCheckEffectDistance() => m_checkEffectDistance = false;

    public void Run(timeline_event row, int attackTimeLineIndex)
    {
        // An event type without a handler is ignored.
        if (m_Owner is not null) s_Run.GetValueOrDefault(row.Event_type)?.Invoke(this, row, attackTimeLineIndex);
    }

    static void Hit(TimelineEvent on, timeline_event row, int index) => on.m_Owner!.p_UnitCollider.OnNormalHit(row, index);

    static Vector3 Offset(timeline_event row) => new((float)row.Offset_x, (float)row.Offset_y, (float)row.Offset_z);

    /// <summary>Returns the world position of an offset relative to the unit's position and direction.</summary>
    Vector3 At(Vector3 offset) => m_Owner!.p_Transform.Position + Vector3.Transform(offset, Facing);

    /// <summary>
    /// Only the yaw counts, so offsets and areas stay level even if the unit's model is tilted.
    /// </summary>
    Quaternion Facing => SpaceMath.Euler(0, m_Owner!.Yaw, 0);

    Node? GetCachedBoneTranform(string bone)
    {
        if (!m_dicCachedBone.TryGetValue(bone, out Node? found)) m_dicCachedBone[bone] = found = EngineFunc.FindChildByName(bone, Node);
        return found;
    }

    void EventEffect(timeline_event row)
    {
        if (string.IsNullOrEmpty(row.Effect_path))
        {
            Debug.LogWarning($"action meta effect {m_Owner!.p_UnitAnimation.CurrrentActionMetaId} is null");
            return;
        }
        OPTION_STATE option = SystemOption.GetCurrentEffectState();
        // Effect_allways_play overrides the options but not the distance check below. Otherwise
        // eAllOff suppresses all effects, and eMyOn those of units that still have
        // m_checkEffectDistance set.
        if (!row.Effect_allways_play && (option == OPTION_STATE.eAllOff || (option == OPTION_STATE.eMyOn && m_checkEffectDistance))) return;
        Transform root = m_Owner!.p_Transform;
        int reach = m_Owner.p_UnitData.UnitMetaData.EffectDistance is > 0 and var distance ? distance : DEFAULT_DISTANCE;
        // The distance is measured from the unit's root, not from the effect's offset. Without a
        // player character there is nothing to measure from, and the effect plays.
        if (m_checkEffectDistance && UnitManager.Instance?.PC is { } pc && Vector3.Distance(pc.p_Transform.Position, root.Position) > reach) return;
        // The bone is used only if the row both attaches the effect and names a bone. The result
        // is null if the model has no such bone.
        Node? anchor = row is { Effect_attach: true, Effect_boneName: { Length: > 0 } bone } ? GetCachedBoneTranform(bone) : root;
        if (PlayEffect(row, anchor, root.InstanceId) is not { } effect) return;
        // The pattern excludes other players' characters, whose decorative parts are hidden
        // whatever the option says. For the player and for monsters the graphics option decides.
        ShowChildEffect(effect, m_Owner is PCController or not OtherPCController
            && GraphicsQualityOption.Instance.IsEnableOption(GraphicsQualityOption.DISPLAY_PLAYER_SUB_EFFECT));
        effect.SetLayer(m_Owner is PCController ? 0 : root.Layer);
        // The effect takes over the material of the unit's first renderer, so that it matches the
        // unit's texture variation. A unit without renderers is skipped.
        if (row.Use_variation_texture && m_Owner.p_UnitRender.p_Renderers is [var body, ..])
            effect.GetOrAddComponent<DistributedProp>().CloneEditedMaterials(body.SharedMaterial);
    }

    /// <summary>
    /// Static and independent of m_Owner, because TimelineEventForBasic plays its effects through
    /// it too. The owner is passed as an instance id, and the offset is passed on unturned.
    /// </summary>
    internal static Node? PlayEffect(timeline_event row, Node? anchor, int owner) => EffectManager.Instance.PlayEffect(
        new(
            row.Effect_path, EffectPlayTypes.Oneshot, anchor, Offset(row),
            new((float)row.Effect_rotation_x, (float)row.Effect_rotation_y, (float)row.Effect_rotation_z),
            new((float)row.Effect_sacle_x, (float)row.Effect_sacle_y, (float)row.Effect_sacle_z), owner, row.Effect_attach, bUIEffect: false),
        busePatch: true, row.Effect_allways_play);

    /// <summary>
    /// Shows or hides the decorative parts of an effect. Also needed for showing them, because a pooled effect may still have them hidden from its last use.
    /// </summary>
    static void ShowChildEffect(Node effect, bool shown)
    {
        foreach (ParticleSystem part in effect.GetAll<ParticleSystem>(below: true, inactive: true))
            if (part.Node.Tag == SUB_EFFECT) part.Node.Active = shown;
    }

    void EventSound(timeline_event row)
    {
        // Next excludes its upper bound, so the roll is 1 to 99: a rate of 0 never plays, and 99
        // or more always does. A row with Sex 0 fits every unit.
        if (App.Random.Next(1, 100) > row.Sound_play_rate || (row.Sex != 0 && row.Sex != m_Owner!.p_UnitData.Sex)) return;
        SoundManager.Instance?.PlayEffectSound(row.Sound_name, m_Owner!.p_Transform.Position, m_Owner, (float)row.Volume_weight, row.IsVoice,
            m_Owner.p_UnitAnimation.CurrrentAction?.Type ?? 0, bHitSound: false);
    }

    /// <summary>Plays a cut scene. A path that starts with "bundle" is played around the unit; any other text is the name of a story cut scene.</summary>
    void EventCutScene(string? path)
    {
        if (path?.StartsWith("bundle", StringComparison.Ordinal) == true) CutScenes.CutSceneHandler.Show(path, m_Owner!);
        else CutScenes.TimelineCutSceneManager.Instance?.LoadCutScene(path, m_Owner!.p_UnitData.UnitMetaData.Meta_id);
    }

    static void EventWorldSound(timeline_event row)
    {
        if (!DataManager.Instance.Access<SystemOption>().IsUseSoundEffect) return;
        // Played at the camera, or at the origin without one, and with no owner, so the unit's
        // position has no influence.
        SoundManager.Instance?.PlayEffectSound("bundle/sound/" + row.Sound_name, CameraHandler.Instance?.Node.Position ?? default, null, 0,
            isVoice: false, 0, bHitSound: false);
    }

    /// <summary>
    /// For projectiles that take their hit state from the row. They get the id 0, unlike those of
    /// EventAIProjectile.
    /// </summary>
    void EventProjectile(timeline_event row, string? path, int index) => EventProjectile(row, path, index, row.Attacked_state, 0);

    void EventProjectile(timeline_event row, string? path, int index, BeAttacked_e state, long projectileId)
    {
        Quaternion turn = SpaceMath.Euler((float)row.Rotate_x, (float)row.Rotate_y, (float)row.Rotate_z);
        // The order of the product matters: the row's rotation is applied first, in the unit's own
        // axes, and then the unit's yaw. Swapping them would tilt the projectile around the
        // world's axes.
        Projectile.Launch(path, At(Offset(row)), Facing * turn)?.Initialize(m_Owner!, m_Owner!.p_UnitSkill.GetSKillID(), index, null,
            state, projectileId, ownerCheck: m_Owner is SkillInfoPCController);
    }

    /// <summary>Fires a projectile with an id that the server knows, so that the server can remove it.</summary>
    void EventAIProjectile(timeline_event row)
    {
        UnitSkill skill = m_Owner!.p_UnitSkill;
        // The upper 32 bits hold p_ProjectileHiID and the lower 32 a counter that is raised before
        // use. With 5 and a counter of 2, the id is 5 × 4294967296 + 3 = 21474836483. The cast to
        // uint keeps a negative counter from overwriting the upper half. Below 1 there is no id,
        // and the counter stays as it is.
        long id = skill.p_ProjectileHiID < 1 ? 0 : ((long)skill.p_ProjectileHiID << 32) | (uint)++skill.p_ProjecttileLoID;
        // The model comes from the action that the row refers to, not from the row's own
        // Projectile_path.
        if (MetaTable.Instance.Get<action_data>(row.Play_action_meta_id) is { } action)
            EventProjectile(row, action.Ai_projectile_model, 0, BeAttacked_e._BEGIN, id);
        else Debug.LogWarning($"EventAIProjectile actionMetaId {row.Play_action_meta_id} is null");
    }
}
