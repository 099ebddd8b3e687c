using Ardo.Assets;
using Ardo.Combat;
using Ardo.Data;
using Ardo.Options;
using unit_meta;
using vehicle_meta;

namespace Ardo.World;

/// <summary>Controls a vehicle's model. The player's own vehicle widens the camera's field of view while it runs.</summary>
public sealed class VehicleController : NonUnitController
{
    /// <summary>Distance in metres up to which other players' vehicles can be heard.</summary>
    const float HEARD = 20;

    /// <summary>Seconds for which a vehicle stands before it shows its habit, such as pawing the ground.</summary>
    const float HABIT_INTERVAL = 14, HABIT_FADE = 0.3f;

    const string RIDE = "tweenVehicleRideFovStart", REST = "tweenVehicleRideFovEnd";

    /// <summary>The sounds for standing and for running; null for the player's own vehicle and for models in windows.</summary>
    AudioSource? m_idleAudio, m_runAudio;

    float m_fStands;
    bool m_bHabit;

    static CameraHandler? Eye => CameraHandler.Instance;

    /// <summary>The point at which the camera looks while the vehicle is ridden; null if the model has none.</summary>
    public Node? p_dummy_cam { get; private set; }

    /// <summary>The type of the last animation.</summary>
    public AniType_e AniType { get; private set; }

    public vehicle_data? p_VehicleMetaData { get; private set; }

    static float ZoneFov => (float)(DataManager.Instance.Access<Data.World>().ZoneMetaData?.CamInfo?.Cam_field_of_view ?? Eye?.FOV ?? 0);

    /// <summary>Animates a model that is only shown in a window.</summary>
    public static VehicleController AnimateModel(Node model, int nItemMetaId)
    {
        VehicleController mount = model.GetOrAddComponent<VehicleController>();
        mount.Initialize(nItemMetaId, null);
        return mount;
    }

    public override void Initialize(int metaID, UnitController? owner)
    {
        base.Initialize(metaID, owner);
        if (owner is not OtherPCController) return;
        m_idleAudio = Hear("Idle Sound", p_VehicleMetaData?.Idle_ani_loop_sound);
        m_runAudio = Hear("Run Sound", p_VehicleMetaData?.Run_ani_loop_sound);
    }

    public override void Release()
    {
        m_idleAudio.Live()?.Node.Destroy();
        m_runAudio.Live()?.Node.Destroy();
        (m_idleAudio, m_runAudio) = (null, null);
        StopTweens();
        if (p_Owner is PCController) Eye?.FOV = ZoneFov;
        p_VehicleMetaData = null;
        // The model is used again for other riders. Without this reset, the next rider's first animation wouldn't count as a change if it is the same as the
        // last one.
        AniType = default;
        base.Release();
    }

    public override void Play(AniType_e aniType, bool bLoop, float fFade)
    {
        if (p_Owner is PCController) changeCameraFov(aniType);
        if (aniType != AniType) Change(aniType);
        (AniType, m_fStands, m_bHabit) = (aniType, 0, false);
        base.Play(aniType, bLoop, fFade);
    }

    protected override void Update()
    {
        base.Update();
        if (AniType != AniType_e.Idle01) return;
        m_fStands += Clock.Delta;
        if (!(m_bHabit ? IsOver : m_fStands > HABIT_INTERVAL && Has(AniType_e.Idle_nothing))) return;
        (m_fStands, m_bHabit) = (0, !m_bHabit);
        base.Play(m_bHabit ? AniType_e.Idle_nothing : AniType_e.Idle01, bLoop: !m_bHabit, HABIT_FADE);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        p_dummy_cam = EngineFunc.FindChildByName("dummy_cam", Node);
    }

    protected override void InitActionData(int metaID)
    {
        p_VehicleMetaData = VehicleManager.GetVehicleMetaDataByItemMetaId(metaID);
        (m_Action_group_name, m_Normal_action_group_name) = (p_VehicleMetaData?.Action_group_name, p_VehicleMetaData?.Normal_action_group_name);
        base.InitActionData(metaID);
    }

    void Change(AniType_e aniType)
    {
        if (p_Owner is PCController) SoundManager.Instance?.PlayVehicleSound(m_idleAudio, m_runAudio, aniType);
        else if (m_idleAudio is not null)
        {
            bool runs = aniType == AniType_e.Run;
            SoundManager.ChangeVehicleSound(
                runs ? m_idleAudio : m_runAudio, runs ? m_runAudio : m_idleAudio, SoundManager.Instance?.GetVolume(OptionDevice.eSOUND_TYPE.eEffect) ?? 0);
        }
    }

    AudioSource Hear(string strName, string? strPath)
    {
        Node place = new(strName);
        place.SetParent(Node, keepWorld: false);
        AudioSource source = place.Add<AudioSource>();
        // Other players' vehicles are heard only from nearby.
        if (p_Owner is not PCController) (source.MinDistance, source.MaxDistance) = (0, HEARD);
        if (strPath is { Length: > 0 }) source.Clip = RuntimeObjectManager.Instance?.Load<AudioClip>(strPath);
        return source;
    }

    void changeCameraFov(AniType_e aniType)
    {
        StopTweens();
        if (Eye is not { } eye || BattleSetting.Instance is not { } feel) return;
        if (aniType == AniType_e.Run)
            Tween.Run(this, eye.FOV, feel.m_VehicleRideFov, feel.m_VehicleRideFovAniTimeStart, Widen, ease: EaseType.linear,
                delay: feel.m_VehicleRideFovDelayTime, name: RIDE);
        else Tween.Run(this, eye.FOV, ZoneFov, feel.m_VehicleRideFovAniTimeEnd, Widen, ease: EaseType.linear, name: REST);

        static void Widen(float fov) => Eye?.FOV = fov;
    }

    void StopTweens()
    {
        Tween.Stop(this, RIDE);
        Tween.Stop(this, REST);
    }
}
