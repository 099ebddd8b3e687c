using Ardo.Options;
using unit_meta;

namespace Ardo.World;

// One-shot effects of a unit: mounting, death, revival, level-up and quest completion; and fading in and out.
public sealed partial class UnitRender
{
    const string COMMON_EFFECT = "bundle/effect/prefabs/common/";
    const string HORSE_WHISTLE = "bundle/sound/ui/callhorsewhistle_01_a";

    /// <summary>Metres over which a unit fades before its layer's draw distance ends.</summary>
    const float FADE_WAY = 6;

    /// <summary>Speed at which a dead unit dissolves (share of the whole per second), and the glow of its edges at the start.</summary>
    const float DISSOLVE_SPEED = 0.5f, DISSOLVE_GLOW = 0.8f;

    public void OnVehicleEffect(Vector3 offset) => PlayOnce("fx_take_vehicle", offset);

    public void OnDeadEffect(Vector3 offset) => PlayOnce("fx_mob_common_s_die_00", offset, bAttached: false);

    public void OnRevivalEffect(Vector3 offset) => PlayOnce("fx_common_s_revival_01", offset);

    public void OnLevelUpEffect(Vector3 offset) => PlayOnce("fx_common_s_levelup", offset);

    public void OnQuestCompletion(Vector3 offset) => PlayOnce("fx_common_questcompletion", offset);

    public void OnPotionEffect(Vector3 offset) => PlayOnce("fx_common_s_hpup", offset, m_Owner?.Node.Root);

    public void OnSpecialSkillEffect(Vector3 offset)
    {
        if (m_Owner?.p_UnitParts is not null) PlayOnce("fx_common_specialdodge", offset);
    }

    /// <summary>If bOn is true, plays the whistle that calls a vehicle. It is louder for the player's own character than for others.</summary>
    public void OnVehicleSound(bool bOn)
    {
        if (!bOn || m_Owner is not { } unit) return;
        UnitController? caller = UnitManager.Instance?.PC == unit ? unit : null;
        SoundManager.Instance?.PlayEffectSound(HORSE_WHISTLE, Ahead, caller, 0, isVoice: false, AniType_e._BEGIN, bHitSound: false);
    }

    public void OnAlpha(float fValue) => p_Renderers.Paint("_Alpha", fValue);

    /// <summary>Fades the unit in or out.</summary>
    public IEnumerator coAlphaMaterial(bool bIncrease)
    {
        for (float part = 0; part < 1; part += Clock.Delta * TheGlobal.FadeInOutSensitivity)
        {
            OnAlpha(bIncrease ? part : 1 - part);
            yield return null;
        }
        OnAlpha(bIncrease ? 1 : 0);
    }

    /// <summary>Fades the unit out near the draw distance of its layer. Does nothing if the camera has no draw distance for the layer.</summary>
    void FadeWithDistance()
    {
        if (CameraHandler.Instance?.MainCamera is not { } eye || eye.LayerDistances[Node.Layer] is not (> 0 and var farthest)) return;
        OnAlpha(Math.Clamp((farthest - Vector3.Distance(Node.Position, eye.Node.Position)) / FADE_WAY, 0, 1));
    }

    /// <summary>Sets how far a dying unit has dissolved (0 to 1) and how much its edges glow.</summary>
    public void OnDeadMaterial(float fCutOff, float fHitPower)
    {
        p_Renderers.Paint("_HitPower", fHitPower);
        p_Renderers.Paint("_Cutoff", fCutOff);
    }

    /// <summary>
    /// Dissolves the unit after the given number of seconds, but not during a quest's dialogue, since a fallen boss may be the one who speaks. The speed is the
    /// share of the whole per second.
    /// </summary>
    public void Dissolve(float wait = 0, float speed = DISSOLVE_SPEED)
    {
        if (wait > 0)
        {
            Tween.Run(this, 0, 1, wait, static _ => { },
                () => Dissolve(Quests.QuestManager.Instance.GetQuestHandler.HasPendingDialog() ? 1 : 0, speed), name: nameof(Dissolve));
            return;
        }
        OnDeadEffect(Vector3.Zero);
        Tween.Run(this, 0, 1, 1 / speed, Show, ease: EaseType.linear, name: nameof(Dissolve));

        void Show(float part) => OnDeadMaterial(part, Math.Max(0, DISSOLVE_GLOW - part));
    }

    void PlayOnce(string name, Vector3 offset, Node? root = null, bool bAttached = true)
    {
        if (m_Owner is { } unit) PlayEffect(COMMON_EFFECT + name, root ?? unit.Node, offset, Vector3.Zero, bAttached);
    }

    void PlayEffect(string path, Node? root, Vector3 offset, Vector3 angles, bool bAttached, Vector3 scale = default) =>
        EffectManager.Instance.PlayEffect(
            new(path, EffectPlayTypes.Oneshot, root, offset, angles, scale, GetOwnerInstanceId(), bAttached, bUIEffect: false),
            busePatch: true, alwaysPlay: false);
}
