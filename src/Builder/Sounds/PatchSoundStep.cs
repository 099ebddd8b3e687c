namespace Ardo.Builder.Sounds;

/// <summary>Plays the scores of the small game that is there before any file has arrived.</summary>
public sealed class PatchSoundStep : BuildStep
{
    internal const string File = "patch.txt";

    public override string Name => "patch sound";
    public override IReadOnlyList<string> Sources => ["sound/" + File, "sound/" + SoundStep.Instruments];
    public override BuildPhase Phase => BuildPhase.FirstWindow;

    public override void Make(StepFiles files) => SoundStep.Play(SoundStep.Read(files, name => name == File), files);
}
