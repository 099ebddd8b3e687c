using System.Text.Json;

namespace Ardo.Builder.World;

/// <summary>Writes how far each clip moves its unit (the root motion), at the 30 frames a second that the game expects.</summary>
public sealed class RootMotionStep : BuildStep
{
    const int Fps = 30;

    public override string Name => "travel";

    public override IReadOnlyList<string> Sources => ["world/travel.txt"];

    public override void Make(StepFiles files) => files.Write("bundle/root_motion/root_motion_data.json", JsonSerializer.Serialize(new
    {
        m_RootMotions = ContentLine.Read(files.Source("world/travel.txt")).Select(set => new
        {
            name = set.Word(1),
            fps = Fps,
            clips = set.Children.Select(Clip),
        }),
    }));

    static object Clip(ContentLine clip, int index)
    {
        var (from, to, metres) = (clip.Number(1), clip.Number(2), clip.Number(3));
        int frames = (int)MathF.Ceiling(to * Fps);
        return new
        {
            name = clip.Word(0),
            index,
            frameCount = frames,
            positions = Enumerable.Range(0, frames + 1).Select(i => Back(SmoothStep(from, to, (float)i / Fps) * metres)),
            destination = Back(metres),
        };
    }

    /// <summary>Returns the distance in the form that the game reads, where backwards is positive.</summary>
    static object Back(float ahead) => new { Z = -MathF.Round(ahead, 3) };
}
