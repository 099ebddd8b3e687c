using System.Globalization;
using Ardo.Data;

namespace Ardo.Assets;

/// <summary>An older patch process, which uses <see cref="AssetBundleManager"/>. The patch scene uses <see cref="ABPatchManager"/> instead.</summary>
public sealed partial class PatchManager : SingletonMB<PatchManager>
{
    public enum eState
    {
        None,
        MsgBox,
        Initialize,
        Check_GameVersion,
        Download_PatchList,
        Check_DownloadList,
        Download_Patch,
        Load_Assetbundle,
        GameStart,
        END_STATE,
    }

    const float PAUSE = 0.2f;

    readonly CancellationTokenSource m_end = new();

    /// <summary>The current state; None before the start and after the end.</summary>
    public eState CurrentState { get; private set; }

    static MessageSender Messages => MessageSender.Instance;

    protected override void OnDestroyed() => m_end.Cancel();

    /// <summary>Runs all states from this one to the end. If a state fails, the player can repeat it.</summary>
    public async Task SetCurrentState(eState next_state)
    {
        try
        {
            while (next_state is > eState.MsgBox and < eState.END_STATE)
            {
                CurrentState = next_state;
                next_state = await Process(next_state);
            }
        }
        catch (OperationCanceledException) when (m_end.IsCancellationRequested)
        {
        }
        CurrentState = eState.None;
    }

    /// <summary>Runs a state and returns the next one.</summary>
    async Task<eState> Process(eState state)
    {
        try
        {
            switch (state)
            {
                case eState.Download_PatchList: await DownloadPatchList(); break;
                case eState.Check_DownloadList when !await CheckDownloadList(): return eState.Load_Assetbundle;
                case eState.Download_Patch: await DownloadPatch(); break;
                case eState.GameStart: await GameStart(); break;
            }
            return state + 1;
        }
        catch (Exception e) when (!m_end.IsCancellationRequested)
        {
            Messages.PatchProgressEnd();
            await MsgBoxHandler(LocalizeText.SystemTranslation(7), PatchException.TextOf(e));
            return state;
        }
    }

    /// <summary>Shows a message box. The task completes when the player confirms it; declining ends the game.</summary>
    Task MsgBoxHandler(string strTitle, string strMsg)
    {
        CurrentState = eState.MsgBox;
        // The next state may show another message box, so it must not start before this one has been closed.
        TaskCompletionSource agreed = new(TaskCreationOptions.RunContinuationsAsynchronously);
        PatchMsgBoxUI.Show(strTitle, strMsg, () => agreed.TrySetResult(), App.Quit);
        return agreed.Task.WaitAsync(m_end.Token);
    }

    async Task GameStart()
    {
        Notice(22);
        await Clock.Delay(PAUSE, m_end.Token);
        MetaTable.Instance.Load();
        Notice(22);
        await Clock.Delay(PAUSE, m_end.Token);
        AssetBundleManager.SaveVersion(Registry.GetAssetbundleInfo().m_ResourceVersion);
        Notice(24);
        FeatureServices.Get<IRootMotionLoader>().Load();
        Notice(21);
        await Clock.Delay(PAUSE + 1, m_end.Token);
        SceneManager.Instance?.ChangeScene(eSCENE_TYPE.Login);
    }

    static void Notice(int text, params object?[] args) => Messages.PatchProgressNotice(LocalizeText.SystemTranslation(text, args));

    static string Megabytes(long bytes) => (bytes / 1024d / 1024d).ToString("0.##", CultureInfo.InvariantCulture);
}
