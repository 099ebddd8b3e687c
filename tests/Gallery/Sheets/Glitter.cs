/*
 * Builds the contents of a window in code: a mirrored model, particles in two places and four
 * sprites below one node. Start does this once, with Sparkle for the particles and AddSprite for
 * the sprites.
 */
namespace Ardo.Gallery.Sheets;

/// <summary>Things drawn in windows that aren't plain widgets: particles, batched sprites, text effects and mirrored models.</summary>
[Needs(typeof(Panel))]
public sealed class Glitter : Component
{
    const string Sparks = "burst 30\nrate 40\nloop\nlife .8 1.2\nspeed 50 130\nfrom 40\nsize 22 > 6\ncolor FFE9A0 > FF6A2000\nshape star\nfollow";

    public Node m_between = null!, m_boxed = null!, m_batch = null!;
    public Sprite m_box = null!;
    public UICustomLabel m_shadow = null!, m_outline = null!;
    public UIModelViewMirrior m_floor = null!;

    protected override void Start()
    {
        m_floor.LoadMirriorPrefab();
        m_floor.MirriorEnable = true;
        Sparkle(m_between);
        // The clipping refers to the particle system that Sparkle returns and to the touch area on
        // the box's node, so m_box needs one.
        UIParticleBoxClipping clipping = m_boxed.Add<UIParticleBoxClipping>();
        (clipping.m_targetParticle, clipping.m_clippingBoxCollider) = (Sparkle(m_boxed), m_box.Node.Get<TouchArea>());
        AddSprite("thing_sword", 0, 76, sprite => { });
        AddSprite("thing_sword", 90, 76, sprite => sprite.flip = Flip.Horizontally);
        AddSprite("thing_sword", 180, 76, sprite => sprite.color = new(1, 0.72f, 0.31f));
        AddSprite("card", 360, 220, sprite => sprite.type = SpriteType.Sliced);
    }

    /// <summary>
    /// Adds the particle system and its widget to the same node, and restarts the system only when
    /// both the effect and the widget are there.
    /// </summary>
    static ParticleSystem Sparkle(Node place)
    {
        ParticleSystem particles = place.Add<ParticleSystem>();
        particles.Effect = ParticleEffect.Parse("sparks", Sparks);
        place.Add<UIParticleWidget>();
        particles.Restart();
        return particles;
    }

    /// <summary>
    /// The name serves as the node's name, as the key to find the atlas and as the sprite's name.
    /// The action runs last, so it can override what was set before it.
    /// </summary>
    void AddSprite(string name, float x, int width, Action<UICustomSprite> more)
    {
        UICustomSprite sprite = new Node(name, m_batch) { LocalPosition = new(x, 0, 0) }.Add<UICustomSprite>();
        sprite.SetAtlas(App.System<Atlases>().Find("", name, out _));
        sprite.spriteName = name;
        sprite.SetDimensions(width, 76);
        more(sprite);
    }
}
