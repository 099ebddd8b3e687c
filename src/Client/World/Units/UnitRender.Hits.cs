using System.Collections.Frozen;
using Ardo.Data;
using Ardo.Options;
using hitattribute_meta;
using item_meta;
using unit_meta;

namespace Ardo.World;

// How hits on a unit look and sound.
public sealed partial class UnitRender
{
    const float SCALE_TIME = 0.1f, LARGEST = 1.8f;
    const string THUD = "bundle/sound/hit_attribute/efx_co_strike_a";

    /// <summary>Flash colour per hit attribute; white for all others.</summary>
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

    /// <summary>Called with the position of each hit effect that is shown.</summary>
    public Action<Vector3>? AdditiveHitEffect;

    readonly List<Vector3> m_lstClosetPos = [];
    readonly Wait m_HitScaleWait = Wait.Seconds(SCALE_TIME);

    string m_strHitSound = "";
    Color m_hitColor = Color.White;
    Routine? m_coHitMaterial, m_coHitScale, m_coModelShake;
    Wait? m_shakeWait;

    static IEnumerable<hitattribute_data> HitAttributes => MetaTable.Instance.All<hitattribute_data>();

    Vector3 Ahead => m_Owner!.p_Transform.Position + m_Owner.p_Transform.Forward;

    /// <summary>Shows the hit effect, unless the player has switched hit effects off.</summary>
    public void OnHit(Vector3 vPos, UnitController? attacker, HitAttributeType_e atrributeType, float fWeight = 1)
    {
        if (!GraphicsQualityOption.Instance.IsEnableOption(GraphicsQualityOption.DISPLAY_HIT_EFFECT)) return;
        OnHitEffect(vPos + new Vector3(0, HitSettings.hitEffectHeightOffset, 0), attacker, atrributeType, fWeight);
    }

    /// <summary>
    /// Shows the unit's reaction to a hit: large monsters swell, models shake and flash. An fWeight of 1 is a normal hit; lower values count as 1.
    /// </summary>
    public void OnHitReaction(UnitController? attacker, float fWeight = 1)
    {
        if (m_Owner is not { } unit) return;
        fWeight = Math.Max(1, fWeight);
        if (unit.p_UnitData.UnitMetaData.Scale == UnitScaleType_e.Large && unit.GetControllerType() == UnitController.eControllerType.CREATURE) OnHitScale();
        if (unit is not PCController) OnModelShake(fWeight);
        if (attacker is PCController) OnHitMaterial(fWeight);
    }

    public void PlayAt(string path, Vector3 place) => PlayEffect(path, null, place, Vector3.Zero, bAttached: false);

    /// <summary>Shows the effect for the hit's attribute at a position, scaled by the hit's weight.</summary>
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
            // A player's cut effect is turned along the blade.
            if (cut && attacker is OtherPCController && attacker.p_UnitParts!.GetPartsTransform(EquipType_e.Weapon) is { } blade)
                angles = SpaceMath.Angles(blade.Rotation * SpaceMath.Euler(0, 0, 90));
        }
        PlayEffect(path, null, vPos, angles, bAttached: false, new(Math.Clamp(fWeight, 1, LARGEST)));
    }

    public void setHitColor(Color hitColor) => m_hitColor = hitColor;

    /// <summary>Lets the unit flash in the hit colour for a moment.</summary>
    public void OnHitMaterial(float fWeight = 1) => m_coHitMaterial = Begin(coHitMaterial(fWeight)) ?? m_coHitMaterial;

    public void SetAllPartsHitMat(float fValue)
    {
        p_Renderers.Paint("_RimPower", fValue);
        p_Renderers.Paint("_RimColor", m_hitColor);
    }

    /// <summary>Scales the unit up for a moment.</summary>
    public void OnHitScale() => m_coHitScale = Begin(coHitScale()) ?? m_coHitScale;

    /// <summary>Shakes the model only; the unit's position doesn't change.</summary>
    public void OnModelShake(float fWeight = 1) => m_coModelShake = Begin(coModelShake(fWeight)) ?? m_coModelShake;

    /// <summary>Calculates the next offset of a shake: to a random side, or back to 0.</summary>
    public static void CalculateShake(ref float fLocation) =>
        fLocation = fLocation != 0 ? 0 : App.Random.Next(2) == 0 ? -HitSettings.ShakeModelSensitivity : HitSettings.ShakeModelSensitivity;

    /// <summary>Plays the sound of this unit's hit on the defender's armour type; a heavy hit adds a thud.</summary>
    public void OnHitSound(UnitController defender, HitAttributeType_e atrributeType, float fWeight = 1)
    {
        if (m_Owner is null) return;
        ArmorType_e armor = defender.p_UnitData.UnitMetaData.Armor_type is not ArmorType_e._BEGIN and var worn ? worn : ArmorType_e.LEATHER;
        hit_sound? sound = HitAttributes.Where(row => row.Type == atrributeType)
            .SelectMany(row => row.Hit_sounds ?? []).FirstOrDefault(sound => sound.Armor_type == armor);
        AniType_e doing = defender.p_UnitAnimation.CurrrentAction?.Type ?? AniType_e._BEGIN;
        SoundManager.Instance?.PlayEffectSound(PathOf(sound) ?? m_strHitSound, Ahead, defender, 0, isVoice: false, doing, bHitSound: true);
        if (fWeight >= HitSettings.HeavyHitRatio) SoundManager.Instance?.PlayEffectSound(THUD, Ahead, defender, 0, isVoice: false, doing, bHitSound: true);
    }

    /// <summary>Returns the point of the unit's bounds that is closest to vPos.</summary>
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

    /// <summary>Returns the sound's path. If the sound has variants, a random one replaces the path's last letter.</summary>
    static string? PathOf(hit_sound? sound)
    {
        if (sound?.Sound_path is not { Length: > 0 } path || sound.Random_string is not { Length: > 0 } versions) return sound?.Sound_path;
        string[] endings = versions.Split(',');
        return path[..^1] + endings[App.Random.Next(endings.Length)];
    }

    /// <summary>Starts the routine, or returns null if the unit is inactive.</summary>
    Routine? Begin(IEnumerator steps) => Node.ActiveInTree ? StartRoutine(steps) : null;

    IEnumerator coHitMaterial(float weight)
    {
        SetAllPartsHitMat(HitSettings.hitEffectStrength);
        for (float left = HitSettings.HitEffectTime * weight; left > 0; left -= Clock.Delta) yield return null;
        SetAllPartsHitMat(0);
    }

    IEnumerator coHitScale()
    {
        m_Owner?.Node.LocalScale = new(HitSettings.HitScale);
        yield return m_HitScaleWait;
        m_Owner?.Node.LocalScale = Vector3.One;
    }

    /// <summary>Shakes the model, starting in the frame after the hit. The weight scales the distance.</summary>
    IEnumerator coModelShake(float weight)
    {
        yield return null;
        for (float elapsed = 0; elapsed < HitSettings.ShakeModelTime; elapsed += HitSettings.ShakeModelInterval)
        {
            if (m_Owner?.p_UnitParts.Live() is not { } model) yield break;
            float z = model.Node.LocalPosition.Z;
            CalculateShake(ref z);
            model.Node.LocalPosition = new(0, 0, z * weight);
            yield return m_shakeWait ??= Wait.Seconds(HitSettings.ShakeModelInterval);
        }
        m_Owner?.p_UnitParts.Live()?.Node.LocalPosition = Vector3.Zero;
    }

    static Color Rgb(int r, int g, int b) => new(r / 255f, g / 255f, b / 255f);
}
