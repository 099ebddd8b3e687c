using System.Collections.Frozen;
using Ardo.Data;
using Ardo.Options;
using hitattribute_meta;
using item_meta;
using unit_meta;

namespace Ardo.World;

// What a blow does to a unit's look, and how it sounds.
public sealed partial class UnitRender
{
    const float SCALE_TIME = 0.1f, LARGEST = 1.8f;
    const string THUD = "bundle/sound/hit_attribute/efx_co_strike_a";

    /// <summary>The flash that each kind of blow leaves; all others are white.</summary>
    static readonly FrozenDictionary<HitAttributeType_e, Color> s_HitColors = new Dictionary<HitAttributeType_e, Color>
    {
        [HitAttributeType_e.PIERCE] = Rgb(255, 255, 128),
        [HitAttributeType_e.STRIKE] = Rgb(255, 255, 60),
        [HitAttributeType_e.EXPLODE] = Rgb(255, 220, 0),
        [HitAttributeType_e.DARK] = Rgb(128, 0, 180),
        [HitAttributeType_e.LIGHT] = Rgb(255, 255, 240),
        [HitAttributeType_e.FIRE] = Rgb(255, 128, 0),
        [HitAttributeType_e.ICE] = Rgb(220, 220, 255),
        [HitAttributeType_e.ELECTRIC] = Rgb(30, 30, 128),
    }.ToFrozenDictionary();

    /// <summary>Called with the place of each blow that is shown.</summary>
    public Action<Vector3>? AdditiveHitEffect;

    readonly List<Vector3> m_lstClosetPos = [];
    readonly Wait m_HitScaleWait = Wait.Seconds(SCALE_TIME);

    string m_strHitSound = "";
    Color m_hitColor = Color.White;
    Routine? m_coHitMaterial, m_coHitScale, m_coModelShake;
    Wait? m_shakeWait;

    static IEnumerable<hitattribute_data> HitAttributes => MetaTable.Instance.All<hitattribute_data>();

    Vector3 Ahead => m_Owner!.p_Transform.Position + m_Owner.p_Transform.Forward;

    /// <summary>Shows the blow itself, unless the player has switched that off.</summary>
    public void OnHit(Vector3 vPos, UnitController? attacker, HitAttributeType_e atrributeType, float fWeight = 1)
    {
        if (!GraphicsQualityOption.Instance.IsEnableOption(GraphicsQualityOption.DISPLAY_HIT_EFFECT)) return;
        OnHitEffect(vPos + new Vector3(0, Feel.hitEffectHeightOffset, 0), attacker, atrributeType, fWeight);
    }

    /// <summary>Shows on the body that it was met, and how heavily: 1 is a usual blow.</summary>
    public void OnHitReaction(UnitController? attacker, float fWeight = 1)
    {
        if (m_Owner is not { } unit) return;
        bool swells = unit.p_UnitData.UnitMetaData.Scale == UnitScaleType_e.Large || fWeight >= Feel.HeavyHitRatio;
        if (swells && unit.GetControllerType() == UnitController.eControllerType.CREATURE) OnHitScale();
        if (unit is not PCController) OnModelShake(fWeight);
        if (attacker is PCController) OnHitMaterial(fWeight);
    }

    public void PlayAt(string path, Vector3 place) => PlayEffect(path, null, place, Vector3.Zero, bAttached: false);

    /// <summary>Shows where a blow landed, in the colour of its kind and as large as it was heavy.</summary>
    public void OnHitEffect(Vector3 vPos, UnitController? attacker, HitAttributeType_e atrributeType, float fWeight = 1)
    {
        AdditiveHitEffect?.Invoke(vPos);
        (string path, Vector3 angles) = (COMMON_EFFECT + "fx_common_hit_01", Vector3.Zero);
        if (m_Owner is not null && m_Owner != UnitManager.Instance?.PC)
        {
            path = HitAttributes.FirstOrDefault(row => row.Type == atrributeType)?.Effect_path ?? path;
            bool cut = atrributeType == HitAttributeType_e.CUT;
            if (cut && attacker?.p_UnitParts is null) return;
            setHitColor(s_HitColors.GetValueOrDefault(atrributeType, Color.White));
            // A player's slash lies along the blade.
            if (cut && attacker is OtherPCController && attacker.p_UnitParts!.GetPartsTransform(EquipType_e.Weapon) is { } blade)
                angles = SpaceMath.Angles(blade.Rotation * SpaceMath.Euler(0, 0, 90));
        }
        PlayEffect(path, null, vPos, angles, bAttached: false, new(Math.Clamp(fWeight, 1, LARGEST)));
    }

    public void setHitColor(Color hitColor) => m_hitColor = hitColor;

    /// <summary>Flashes for a moment.</summary>
    public void OnHitMaterial(float fWeight = 1) => m_coHitMaterial = Begin(coHitMaterial(fWeight)) ?? m_coHitMaterial;

    public void SetAllPartsHitMat(float fValue)
    {
        p_Renderers.Paint("_RimPower", fValue);
        p_Renderers.Paint("_RimColor", m_hitColor);
    }

    /// <summary>Swells for a moment.</summary>
    public void OnHitScale() => m_coHitScale = Begin(coHitScale()) ?? m_coHitScale;

    /// <summary>Shakes the model, and leaves the unit where it is.</summary>
    public void OnModelShake(float fWeight = 1) => m_coModelShake = Begin(coModelShake(fWeight)) ?? m_coModelShake;

    /// <summary>One step of a shake: aside, or back to rest.</summary>
    public static void CalculateShake(ref float fLocation) =>
        fLocation = fLocation != 0 ? 0 : App.Random.Next(2) == 0 ? -Feel.ShakeModelSensitivity : Feel.ShakeModelSensitivity;

    /// <summary>Lets hear how this unit's blow lands on another's armour; a heavy one thuds, too.</summary>
    public void OnHitSound(UnitController defender, HitAttributeType_e atrributeType, float fWeight = 1)
    {
        if (m_Owner is null) return;
        ArmorType_e armor = defender.p_UnitData.UnitMetaData.Armor_type is not ArmorType_e._BEGIN and var worn ? worn : ArmorType_e.LEATHER;
        hit_sound? sound = HitAttributes.Where(row => row.Type == atrributeType)
            .SelectMany(row => row.Hit_sounds ?? []).FirstOrDefault(sound => sound.Armor_type == armor);
        AniType_e doing = defender.p_UnitAnimation.CurrrentAction?.Type ?? AniType_e._BEGIN;
        SoundManager.Instance?.PlayEffectSound(PathOf(sound) ?? m_strHitSound, Ahead, defender, 0, isVoice: false, doing, bHitSound: true);
        if (fWeight >= Feel.HeavyHitRatio) SoundManager.Instance?.PlayEffectSound(THUD, Ahead, defender, 0, isVoice: false, doing, bHitSound: true);
    }

    /// <summary>Where a blow from a place meets the unit's body.</summary>
    public Vector3 GetClosestPoint(Vector3 vPos)
    {
        if (p_ModelRenderer.Live() is { } body) return body.Bounds.Closest(vPos);
        m_lstClosetPos.Clear();
        foreach (Renderer part in p_Renderers)
            if (part.Live() is not null) m_lstClosetPos.Add(part.Bounds.Closest(vPos));
        return m_lstClosetPos.Count > 0 ? m_lstClosetPos.MinBy(point => Vector3.DistanceSquared(point, vPos)) : Vector3.Zero;
    }

    void InitHitSound() =>
        m_strHitSound = m_Owner?.p_UnitData.CharacterMetaData is { } row ? GameDataFunc.GetClassHitSoundName(row.JobType) : "";

    /// <summary>Some sounds have versions, told apart by the last letter.</summary>
    static string? PathOf(hit_sound? sound)
    {
        if (sound?.Sound_path is not { Length: > 0 } path || sound.Random_string is not { Length: > 0 } versions) return sound?.Sound_path;
        string[] endings = versions.Split(',');
        return path[..^1] + endings[App.Random.Next(endings.Length)];
    }

    /// <summary>A unit that is switched off shows nothing.</summary>
    Routine? Begin(IEnumerator steps) => Node.ActiveInTree ? StartRoutine(steps) : null;

    IEnumerator coHitMaterial(float weight)
    {
        SetAllPartsHitMat(Feel.hitEffectStrength);
        yield return Wait.Seconds(Feel.HitEffectTime * weight);
        SetAllPartsHitMat(0);
    }

    IEnumerator coHitScale()
    {
        m_Owner?.Node.LocalScale = new(Feel.HitScale);
        yield return m_HitScaleWait;
        m_Owner?.Node.LocalScale = Vector3.One;
    }

    /// <summary>It begins in the frame of the blow, and a heavy one throws the body about further.</summary>
    IEnumerator coModelShake(float weight)
    {
        for (float elapsed = 0; elapsed < Feel.ShakeModelTime; elapsed += Feel.ShakeModelInterval)
        {
            if (m_Owner?.p_UnitParts.Live() is not { } model) yield break;
            float z = model.Node.LocalPosition.Z;
            CalculateShake(ref z);
            model.Node.LocalPosition = new(0, 0, z * weight);
            yield return m_shakeWait ??= Wait.Seconds(Feel.ShakeModelInterval);
        }
        m_Owner?.p_UnitParts.Live()?.Node.LocalPosition = Vector3.Zero;
    }

    static Color Rgb(int r, int g, int b) => new(r / 255f, g / 255f, b / 255f);
}
