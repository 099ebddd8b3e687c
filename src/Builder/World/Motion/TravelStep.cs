using System.Text.Json;

namespace Ardo.Builder.World;

/// <summary>Writes how clips carry their units along, at the 30 frames a second at which the game reads it.</summary>
public sealed class TravelStep : Step
{
    // longer than any clip, because a frame past the last one would take its unit back
    const int Frames = 120;

    public override string Name => "travel";

    public override IReadOnlyList<string> Sources => ["world/travel.txt"];

    public override void Make(StepFiles files) => files.Write("bundle/root_motion/root_motion_data.json", JsonSerializer.Serialize(new
    {
        m_RootMotions = RecipeLine.Read(files.Source("world/travel.txt")).Select(set => new
        {
            name = set.Word(1),
            fps = 30,
            clips = set.Below.Select((clip, index) => new
            {
                name = clip.Word(0),
                index,
                frameCount = Frames,
                positions = Enumerable.Range(0, Frames + 1).Select(i => Back(SmoothStep(clip.Number(1), clip.Number(2), i / 30f) * clip.Number(3))),
                destination = Back(clip.Number(3)),
            }),
        }),
    }));

    /// <summary>The game counts towards a unit's back.</summary>
    static float[] Back(float ahead) => [0, 0, -MathF.Round(ahead, 3)];
}
