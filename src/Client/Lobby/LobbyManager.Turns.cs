using Ardo.Data;
using ardo_define;
using character_meta;

namespace Ardo.Lobby;

// Animations of the models, and the camera's movement to a model while the others fade out.
public sealed partial class LobbyManager
{
    const string ANIM_DAFAULT = "select_idle", ANIM_ZOOM_IN = "select_in", ANIM_ZOOM_OUT = "select_out", ANIM_IDLE = "standing_idle01";
    const string ANIM_CAMERA_ZOOM_IN = "select_in_camera", ANIM_CAMERA_ZOOM_OUT = "select_out_camera";
    const float FADE_SENSITIVITY = 1;
    const float TURN_LENGTH = 0.5f;

    readonly List<Renderer> m_listRenderer = [];

    /// <summary>Routines that run during a zoom; the next zoom stops them.</summary>
    readonly List<Routine> m_zoomRoutines = [];

    public void PlayAnim(Node? goModel, string strAnim, bool bInQueue)
    {
        if (goModel?.Get<ClipPlayer>() is not { } player) return;
        if (bInQueue) player.PlayQueued(strAnim);
        else player.Play(strAnim);
    }

    public void BlendAnim(Node? goModel, string strAnim) => goModel?.Get<ClipPlayer>()?.CrossFade(strAnim, 0.3f);

    public void SampleAnim(Node? goModel, string strAnim, float fTime)
    {
        if (goModel?.Get<ClipPlayer>() is not { } player) return;
        if (player.IsPlaying()) player.Stop();
        if (player[strAnim] is null) Debug.LogErrorFormat("Not Found Animation :: {0}", strAnim);
        else player.Sample(strAnim, fTime);
    }

    public float GetAnimLength(Node? goModel, string strAnim) => goModel?.Get<ClipPlayer>()?[strAnim]?.Length ?? 0;

    public IEnumerator coSampleAnim(Node? ModelObj, string strAnim, float fTime, float fDelay)
    {
        yield return Wait.Seconds(fDelay);
        SampleAnim(ModelObj, strAnim, fTime);
    }

    public IEnumerator coPlayIdleAnimBoth(JobType_e eJob, sex_e eSex, string strAnim, float fDelay)
    {
        Play(eSex == sex_e.male ? sex_e.female : sex_e.male);
        yield return Wait.Seconds(fDelay);
        Play(eSex);

        void Play(sex_e sex)
        {
            if (GetCharacterMetaId(eJob, sex) is not 0 and int id) PlayAnim(GetModel(id), strAnim, bInQueue: false);
        }
    }

    public void SetSelectJob(int nCharacterMetaId) => PlayAnim(GetModel(nCharacterMetaId), ANIM_DAFAULT, bInQueue: false);

    public void SetZoom(bool bIn, int nCharacterMetaId)
    {
        if (MetaTable.Instance.Get<character_data>(nCharacterMetaId) is not { } row) return;
        Node? model = GetModel(nCharacterMetaId);
        PlayAnim(m_MapCamera?.Node, bIn ? ANIM_CAMERA_ZOOM_IN : ANIM_CAMERA_ZOOM_OUT, bInQueue: false);
        m_zoomRoutines.ForEach(routine => routine.Stop());
        m_zoomRoutines.Clear();
        m_zoomRoutines.Add(StartRoutine(bIn ? coFadeInOthers(nCharacterMetaId) : coFadeOutOthers()));
        PlayAnim(model, bIn ? ANIM_ZOOM_IN : ANIM_ZOOM_OUT, bInQueue: false);
        if (bIn) PlayAnim(model, ANIM_IDLE, bInQueue: true);
        else m_zoomRoutines.Add(StartRoutine(coPlayIdleAnimBoth(row.JobType, row.Sex, ANIM_DAFAULT, GetAnimLength(model, ANIM_ZOOM_OUT))));
    }

    public void SetModelAlpha(float fValue)
    {
        foreach (Renderer renderer in m_listRenderer) renderer.Live()?.Material.Set("_Alpha", fValue);
        foreach (Material material in m_ExtraSharedMaterial) material.Set("_Alpha", fValue);
    }

    public void SetOtherRenderers(int nSelectedCharacterMetaId)
    {
        m_listRenderer.Clear();
        foreach ((int id, Node model) in m_dicModel)
            if (id != nSelectedCharacterMetaId) m_listRenderer.AddRange(model.GetAll<Renderer>(below: true));
    }

    public void SetActiveOthers(bool bValue, int nCharacterMetaId)
    {
        m_objExtraRoot?.Active = bValue;
        foreach ((int id, Node model) in m_dicModel)
            if (nCharacterMetaId < 1 || id != nCharacterMetaId) model.Active = bValue;
    }

    public IEnumerator coFadeInOthers(int nSelectedCharacterMetaId)
    {
        SetOtherRenderers(nSelectedCharacterMetaId);
        for (float value = 1; value > 0; value -= Clock.Delta * FADE_SENSITIVITY)
        {
            SetModelAlpha(value);
            yield return null;
        }
        SetModelAlpha(0);
        SetActiveOthers(false, nSelectedCharacterMetaId);
    }

    public IEnumerator coFadeOutOthers()
    {
        SetActiveOthers(true, -1);
        for (float value = 0; value < 1; value += Clock.Delta * FADE_SENSITIVITY)
        {
            SetModelAlpha(value);
            yield return null;
        }
        SetModelAlpha(1);
        m_listRenderer.Clear();
    }

    /// <summary>
    /// Returns the angle at which the model of a class stands. If no sex is given, it is the direction of the middle between the class's two models.
    /// </summary>
    public float GetAngle(JobType_e eJob, sex_e eSex)
    {
        if (!m_dicJobPos.TryGetValue(eJob, out Vector3[]? places)) return 0;
        (Vector3 man, Vector3 woman) = (places[(int)sex_e.male], places[(int)sex_e.female]);
        Vector3 place = eSex switch { sex_e.female => woman, sex_e.male => man, _ => (man + woman) / 2 };
        return MathF.Atan2(place.X, place.Z) * 180 / MathF.PI;
    }

    public void RotateTarget(JobType_e eJob, sex_e eSex) => m_MapCamera?.RotateTarget(GetAngle(eJob, eSex));

    public void RotateTarget2(JobType_e eJob, sex_e eSex, int nCharacterMetaId)
    {
        if (m_MapCamera is not { } camera || MetaTable.Instance.Get<character_data>(nCharacterMetaId) is not { } row) return;
        string clip = ClassName(row.JobType, row.Sex) + (eSex == 0 ? "_select_in_camera" : "_select_out_camera");
        float length = GetAnimLength(camera.Node, clip);
        camera.RotateTarget2(GetAngle(eJob, eSex), length > 0 ? length : TURN_LENGTH);
    }
}
