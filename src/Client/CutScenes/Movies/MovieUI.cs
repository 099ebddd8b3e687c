/*
 * Set starts the subtitles, the film and the skip countdown together. From then on the film's
 * position selects the subtitle through OnSeek. Skipping, by button or automatically, only
 * instructs the film; the window closes in OnComplete.
 */
using Ardo.Assets;
using Ardo.Auto;
using Ardo.Ui;

namespace Ardo.CutScenes;

/// <summary>Plays a film on the whole screen with subtitles; the player may skip it after a while.</summary>
public sealed class MovieUI : UIBase2D, IUIParam<MovieUI.MovieParam>
{
    public PatchMovie m_PatchMovie = null!;
    public Label m_LabelSubtitle = null!;
    public SkipComponent m_SkipComponent = null!;
    public Button m_SkipShowButton = null!;

    readonly SMIModel m_SMIModel = new();

    Action? m_CompleteAction;
    bool m_bComplete;

    /// <param name="Path">The film's file, such as "world_story_movie.mp4".</param>
    public readonly record struct MovieParam(string Path, Action? completeAction);

    public override eUI_TYPE GetUIType() => eUI_TYPE.Movie;

    public override void Initialize()
    {
        _ = m_PatchMovie.SeekPosition.Subscribe(OnSeek);
        m_SkipComponent.Init(OnSkip);
        m_SkipComponent.Node.Active = false;
    }

    public override void Destroy() => m_PatchMovie.Stop();

    public override eBACK_TYPE Back() => eBACK_TYPE.FALSE;

    public void Set(MovieParam param)
    {
        (m_CompleteAction, m_bComplete) = (param.completeAction, false);
        // The subtitles have the film's name up to the first dot: "world_story_movie.mp4" loads
        // "world_story_movie". They load asynchronously, so the film may start before them.
        m_SMIModel.Init(param.Path.Split('.')[0]);
        m_PatchMovie.Init(param.Path, false, OnComplete);
        m_PatchMovie.Play();
        // A negative count keeps the component's own m_SkipCountMax. The countdown runs in real
        // time even while the component is hidden.
        m_SkipComponent.StartSkip(-1);
    }

    protected override void Update()
    {
        if (!m_bComplete && UIHide.AutoMachine.Instance.GetAuto(UIHide.AutoMachineType.Skip)) OnSkip();
    }

    void OnSeek(int seek) => m_LabelSubtitle.Text = m_SMIModel.GetSubtitle(seek);

    [Bound]
    void OnShowSkip() => m_SkipComponent.Show();

    void OnSkip() => m_PatchMovie.Skip();

    void OnComplete()
    {
        // Lets the caller's action run only once for each Set, even if the film reports its end
        // again.
        if (m_bComplete) return;
        m_bComplete = true;
        m_CompleteAction?.Invoke();
        SelfClose();
    }
}
