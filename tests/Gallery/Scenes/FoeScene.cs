/*
 * Gives boss scenes the helpers to set up one frozen moment of a fight. A subclass calls them
 * while it fills its world, as FoeSedge does from Fill. Evening writes to the shared Lighting
 * state, while the other helpers add nodes below the given world.
 */
using ardo_define;
using Ardo.Combat;

namespace Ardo.Gallery.Scenes;

/// <summary>A boss in the moment before its strongest attack, with players who move out of the way.</summary>
public abstract class FoeScene : FigureScene
{
    public override float Seconds => 2;

    /// <summary>Sets the light of an evening. `painted` names the sky's texture.</summary>
    protected static void Evening(Vector3 sun, Vector3 sky, Vector3 ground, Vector3 fog, float fogEnd, string painted)
    {
        Material behind = new("sky");
        // The null check is suppressed, so `painted` has to name a texture that exists in the
        // skybox folder.
        behind.Set("_Tex", Engine.Assets.Load<Texture>("bundle/skybox/" + painted)!);
        (Lighting.Sky, Lighting.Lamps) = (behind, 1);
        (Lighting.SunColor, Lighting.Ambient, Lighting.GroundAmbient) = (ColorOf(sun), ColorOf(sky), ColorOf(ground));
        (Lighting.FogColor, Lighting.FogSunColor, Lighting.FogStart, Lighting.FogEnd) = (ColorOf(fog), ColorOf(fog * 1.5f), 12, fogEnd);

        static Color ColorOf(Vector3 v) => new(v.X, v.Y, v.Z);
    }

    protected static void Hero(JobType_e job, bool female, int weapon, Node world, Vector3 place, float yaw, string clip, float seconds) =>
        Pose(Person(job, female, weapon, world, place, yaw), clip, seconds);

    protected static void Prop(string name, Node world, Vector3 place, Vector3 angles, float scale = 1)
    {
        Node prop = Engine.Assets.Load<Node>("bundle/map/prop/" + name)!.Copy(world);
        (prop.Position, prop.LocalAngles, prop.LocalScale) = (place, angles, new(scale));
    }

    protected static void Particles(Node world, Vector3 place, Vector3 angles, string text)
    {
        ParticleSystem particles = new Node("particles", world) { Position = place, LocalAngles = angles }.Add<ParticleSystem>();
        particles.Effect = ParticleEffect.Parse("foe", text);
        // Restart comes after the effect is assigned, so that the system begins with the parsed
        // settings.
        particles.Restart();
    }

    /// <summary>Marks the area that the attack will hit, as in the game.</summary>
    protected static void Warn(Node world, Mesh shape, Vector3 place, float yaw = 0)
    {
        Node guide = new("guide", world) { Position = place, LocalAngles = new(0, yaw, 0) };
        guide.Add<MeshRenderer>().Mesh = shape;
        SkillGuideEffect effect = guide.Add<SkillGuideEffect>();
        // The life time of 60 is far above the scene's length of 2, so that the mark doesn't run
        // out before the picture is taken.
        effect.LifeTime = 60;
        effect.SetGuideType(action_meta.GuideType_e.Normal);
    }
}
