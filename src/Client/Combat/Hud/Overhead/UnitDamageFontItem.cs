using Ardo.World;
using static Ardo.Core.ConfigData;

namespace Ardo.Combat;

/// <summary>One damage number, or a word such as "blocked" for a hit without damage: it pops up, stays for a moment and fades.</summary>
public sealed class UnitDamageFontItem : Component
{
    const float FADES = 0.2f, POP = 0.12f, DMAGE_CAMERA_FORWARD = 1;

    /// <summary>Offsets from the hit's screen position, in UI units. A new damage number takes the first offset at which it overlaps no other number.</summary>
    static readonly Vector2[] s_places =
    [
        new(0, 0), new(74, 8), new(-74, 8), new(110, 8), new(-110, 8), new(0, 44), new(74, 52), new(-74, 52),
        new(0, 88), new(110, 60), new(-110, 60), new(74, 96), new(-74, 96), new(150, 20), new(-150, 20), new(0, 132),
    ];

    /// <summary>
    /// The area of the player's own name and health bar, which damage numbers must not cover: its size in UI units, and its height above the head in metres.
    /// </summary>
    static readonly Vector2 s_name = new(84, 44);
    const float OVER_HEAD = 0.3f;

    public Label m_lbDamage = null!;

    /// <summary>The icon beside a word such as "blocked"; hidden beside numbers.</summary>
    public Sprite m_spHitResult = null!;

    Vector3 m_vPosition;

    /// <summary>Screen position of <see cref="m_vPosition"/> when the number appeared, in UI units.</summary>
    Vector2 m_vSeen;
    Motion m_motion;
    float m_fTime;

    /// <summary>How far the number has risen so far, in UI units.</summary>
    float m_fRisen;

    public enum eHitResult
    {
        Normal = 0,
        Critical = 1,
        Unbeatable = 2,
        Block = 3,
        Resist = 4,
        HideSeekAttack = 5,
        HideSeekHit = 6,
        BrokenShield = 7,
    }

    /// <summary>A number's animation: duration in seconds, rise in metres (negative for down), and extra scale at the start.</summary>
    readonly record struct Motion(float Life, float Rise, float Jump);

    static readonly Motion s_Dealt = new(0.9f, 0.4f, 0.6f), s_Critical = new(1.1f, 0.5f, 1.1f), s_Taken = new(0.9f, -0.5f, 0.3f),
        s_Heal = new(1.2f, 0.7f, 0.2f), s_Word = new(1, 0.4f, 0.4f);

    /// <summary>Size of the text without the empty space above and below the digits.</summary>
    Vector2 Size => new(m_lbDamage.TextSize.X, m_lbDamage.FontSize * 0.75f);

    /// <summary>Index of the number's offset in <see cref="s_places"/>.</summary>
    public int Place { get; private set; }

    /// <summary>
    /// Shows the result of a hit at a world position, without covering other numbers on the screen. Returns false for a normal hit without damage, which shows
    /// nothing.
    /// </summary>
    public bool Set(int nDamage, bool isAttack, Vector3 vPosition, eHitResult eResult, IReadOnlyList<UnitDamageFontItem> others, Camera? camera)
    {
        if (nDamage == 0 && eResult == eHitResult.Normal) return false;
        float height = BattleSetting.Instance?.hitEffectHeightOffset ?? 0.5f;
        (m_vPosition, m_fTime, m_fRisen) = (vPosition + new Vector3(0, height, 0), 0, 0);
        m_vSeen = OnScreen(m_vPosition, camera);
        string sign = MarkLook.GetWordSprite(eResult);
        m_spHitResult.Active = sign.Length > 0;
        m_spHitResult.SpriteName = sign;
        if (m_spHitResult.Active) Show(MarkLook.GetWord(eResult), Color.White, 26, s_Word);
        else if (eResult == eHitResult.HideSeekAttack) Show($"{nDamage}", UIColor.UNIT_DAMAGE_FONT_COLOR_5, 34, s_Dealt);
        else if (eResult == eHitResult.HideSeekHit) Show($"{nDamage}", UIColor.UNIT_DAMAGE_FONT_COLOR_6, 30, s_Taken);
        else if (nDamage < 0) Show($"+{-nDamage}", UIColor.UNIT_DAMAGE_FONT_COLOR_4, 30, s_Heal);
        else if (!isAttack)
            Show($"{nDamage}", UIColor.UNIT_DAMAGE_FONT_COLOR_2, eResult == eHitResult.Critical ? 40 : 30,
                eResult == eHitResult.Critical ? s_Critical : s_Taken);
        else if (eResult == eHitResult.Critical) Show($"{nDamage}", UIColor.UNIT_DAMAGE_FONT_COLOR_3, 54, s_Critical);
        else Show($"{nDamage}", UIColor.UNIT_DAMAGE_FONT_COLOR_1, 34, s_Dealt);
        Vector2 name = UnitManager.Instance?.PC is { } pc
            ? OnScreen(pc.p_Transform.Position + (Vector3.UnitY * ((float)pc.p_UnitData.UnitMetaData.Height + OVER_HEAD)), camera) - m_vSeen
            : new(float.MaxValue);
        Place = Enumerable.Range(0, s_places.Length)
            .FirstOrDefault(place => IsClear(name - s_places[place]) && others.All(other => IsClear(s_places[place], other)), others.Count % s_places.Length);
        Node.Active = true;
        return true;
    }

    /// <summary>Advances the animation by one frame. Returns false when it is over.</summary>
    public bool Follow(Camera camera)
    {
        m_fTime += Clock.Delta;
        if (m_fTime >= m_motion.Life) return Node.Active = false;
        float way = m_fTime / m_motion.Life, pop = 1 + (Math.Max(0, POP - m_fTime) / POP * m_motion.Jump);
        m_lbDamage.Alpha = m_spHitResult.Alpha = Math.Clamp((m_motion.Life - m_fTime) / FADES, 0, 1);
        float risen = m_motion.Rise * (1 - ((1 - way) * (1 - way)));
        Vector3 place = m_vPosition + new Vector3(0, risen, 0);
        // The number is drawn a little nearer to the camera, so that the unit's model doesn't cover it.
        WorldWidget.Place(Node, place + (SpaceMath.Normalize(camera.Node.Position - place) * DMAGE_CAMERA_FORWARD), camera, pop);
        float unit = Node.Scale.X / pop;
        m_fRisen = risen / unit;
        Vector2 aside = s_places[Place] * unit;
        Node.Position += (camera.Node.Right * aside.X) + (camera.Node.Up * aside.Y);
        return true;
    }

    /// <summary>Returns the screen position in UI units from the lower left corner.</summary>
    static Vector2 OnScreen(Vector3 position, Camera? camera)
    {
        if (camera is null) return default;
        Vector3 view = camera.ToViewport(position);
        return new(view.X * Canvas.Width, view.Y * Canvas.Height);
    }

    /// <summary>Returns whether the number doesn't overlap the player's own name.</summary>
    bool IsClear(Vector2 name) => Math.Abs(name.X) >= (s_name.X + Size.X) / 2 || Math.Abs(name.Y) >= (s_name.Y + Size.Y) / 2;

    /// <summary>
    /// Returns whether this number can take the given offset without overlapping the other number, or the path along which the other number has risen.
    /// </summary>
    bool IsClear(Vector2 place, UnitDamageFontItem other)
    {
        Vector2 apart = other.m_vSeen + s_places[other.Place] - m_vSeen - place, room = (Size + other.Size) / 2;
        float low = apart.Y + Math.Min(0, other.m_fRisen), high = apart.Y + Math.Max(0, other.m_fRisen);
        return Math.Abs(apart.X) >= room.X || low >= room.Y || high <= -room.Y;
    }

    void Show(string text, Color color, int size, Motion motion)
    {
        (m_lbDamage.Text, m_lbDamage.Color, m_lbDamage.FontSize, m_motion) = (text, color, size, motion);
        if (m_spHitResult.Active)
            m_spHitResult.Node.LocalPosition = new(-(m_lbDamage.TextSize.X / 2) - (m_spHitResult.Width / 2f) - 4, 0, 0);
    }
}
