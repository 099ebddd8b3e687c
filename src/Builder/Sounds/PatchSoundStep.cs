namespace Ardo.Builder.Sounds;

/// <summary>Plays the scores of the small game that is there before any file has arrived.</summary>
public sealed class PatchSoundStep : Step
{
    internal const string File = "patch.txt";

    public override string Name => "patch sound";
    public override IReadOnlyList<string> Sources => ["sound/" + File, "sound/" + SoundStep.Instruments];
    public override Turn Turn => Turn.First;

    public override void Make(StepFiles files) => SoundStep.Play(SoundStep.Read(files, name => name == File), files);
}
