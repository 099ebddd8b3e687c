namespace Ardo.Builder.Sounds;

/// <summary>Synthesises the sounds of the mini-game that is available before any file is downloaded.</summary>
public sealed class PatchSoundStep : BuildStep
{
    internal const string File = "patch.txt";

    public override string Name => "patch sound";
    public override IReadOnlyList<string> Sources => ["sound/" + File, "sound/" + SoundStep.Instruments];
    public override BuildPhase Phase => BuildPhase.FirstWindow;

    public override void Make(StepFiles files) => SoundStep.Play(SoundStep.Read(files, name => name == File), files);
}
