/*
 * Connects buttons, labels and bars to the ABPatchManager, which does the patching and holds its
 * state. Begin registers watchers on the state and the download counts, so OnState and UpdateText
 * react to changes there, while Update refreshes the current file's progress and Measure the
 * speed. Most steps wait for a button, but OnState itself starts the downloads of the bundle list
 * and the platform info.
 */
using System.Globalization;
using Ardo.Assets;

namespace Ardo.DevTools;

/// <summary>Runs the patch process step by step, each step by its own button, and shows the progress.</summary>
public sealed class ABPatchTestManager : TestScene
{
    const float SAMPLE = 0.2f;
    /// <summary>
    /// Turns bytes into the MB of the progress text: 12,582,912 / 1,048,576 = 12.00.
    /// </summary>
    const double MEBIBYTE = 1 << 20;

    public Bar m_Slider = null!, m_FileSlider = null!;
    public Label m_TextState = null!, m_TextProgress = null!, m_TextFileProgress = null!, m_TextSpeed = null!, m_TextRotation = null!;
    public Button m_ButtonStart = null!, m_ButtonValidate = null!, m_ButtonRevision = null!, m_ButtonCancel = null!, m_ButtonPatch = null!;

    /// <summary>
    /// Byte count and time of the previous measurement; Measure must update both together, or the
    /// next speed is wrong.
    /// </summary>
    long m_PrevDownloadSize;
    double m_PrevTime;

    static ABPatchManager m_PatchManager => ABPatchManager.Instance;

    /// <summary>Formats the progress as in "3/8(37%)12.00MB".</summary>
    public static string Progress(long count, long most, long size) => string.Create(
        CultureInfo.InvariantCulture, $"{count}/{most}({(most == 0 ? 0 : count * 100 / most)}%){size / MEBIBYTE:0.00}MB");

    protected override void Begin()
    {
        Clock.FrameRate = 60;
        m_PatchManager.Init(DownloadType.PRE_DOWNLOAD);
        Watch(static () => m_PatchManager.State, OnState);
        Watch(static () => (m_PatchManager.DownloadCount, m_PatchManager.DownloadCountMax), _ => UpdateText());
        m_ButtonStart.Clicked.Add(m_PatchManager.StepDownloadPatchList);
        m_ButtonValidate.Clicked.Add(m_PatchManager.StepValidatePatchData);
        m_ButtonPatch.Clicked.Add(m_PatchManager.StepDownloadSizeCheck);
        m_ButtonRevision.Clicked.Add(m_PatchManager.StepRevisionCheck);
        m_ButtonCancel.Clicked.Add(m_PatchManager.Cancel);
        Every(SAMPLE, Measure, realTime: true);
    }

    protected override void Update()
    {
        m_FileSlider.Value = m_PatchManager.DownloadProgress;
        m_TextFileProgress.Text = FormattableString.Invariant($"{m_PatchManager.DownloadProgress * 100:0.00}%");
        m_TextRotation.Text = $"FPS : {Fps.Instance?.Value}";
        // Turns the label by one degree per frame, so a stalled frame loop shows at once.
        m_TextRotation.Node.LocalAngles = new(0, 0, Clock.Frame % 360);
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        // Begin changed the frame rate for the whole game, so it has to be put back.
        Clock.FrameRate = TheGlobal.Frame;
    }

    void OnState(PatchState state)
    {
        m_TextState.Text = m_PatchManager.ErrorMsg is { Length: > 0 } error ? $"{state} | error : {error}" : $"{state}";
        // Validation and revision check are offered once the state has left None, the patch button
        // only while a patch is needed.
        m_ButtonValidate.Node.Active = m_ButtonRevision.Node.Active = state != PatchState.None;
        m_ButtonPatch.Node.Active = state == PatchState.NeedPatch;
        if (state == PatchState.Error) m_PatchManager.Stop();
        else if (state == PatchState.NeedBundleList) m_PatchManager.StepDownloadBundleList();
        else if (state == PatchState.NeedPlatformInfo) m_PatchManager.StepDownloadPlatform();
    }

    void UpdateText()
    {
        (long count, long most) = (m_PatchManager.DownloadCount, m_PatchManager.DownloadCountMax);
        m_TextProgress.Text = Progress(count, most, m_PatchManager.TotalDownLoadSize);
        // Avoids dividing by zero while no download count is known. The cast keeps the fraction: 3
        // of 8 gives 0.375, not 0.
        m_Slider.Value = most == 0 ? 0 : (float)count / most;
    }

    void Measure()
    {
        // Bytes per second: 1,048,576 more bytes after 0.2 s give 5,242,880. The divisor is at
        // least 0.1 s, so two calls in quick succession can't divide by zero or show a huge speed.
        double speed = (m_PatchManager.NowDownLoadSize - m_PrevDownloadSize) / Math.Max(Clock.RealTime - m_PrevTime, SAMPLE / 2);
        (m_PrevDownloadSize, m_PrevTime) = (m_PatchManager.NowDownLoadSize, Clock.RealTime);
        m_TextSpeed.Text = ABPatchView.GetDownloadSpeed((long)speed);
    }
}
