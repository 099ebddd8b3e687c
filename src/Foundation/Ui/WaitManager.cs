using Ardo.Menus;
namespace Ardo.Ui;

/// <summary>
/// Runs actions that must not interrupt a result window or an animation. Each action has a name. If an action with the same name is already waiting, the new
/// one replaces it or is ignored.
/// </summary>
public sealed class WaitManager : Singleton<WaitManager>, IDestroyable
{
    readonly Dictionary<string, WaitCotaskInfo> m_dicWait = [];

    /// <summary>Runs the action in the first frame in which all conditions are true, but not in the current frame.</summary>
    public void OnRunWaitAction(string strName, IReadOnlyCollection<Func<bool>> conditions, Action? action, bool bReplace)
    {
        if (Main.Instance.Live() is not { } host) return;
        if (m_dicWait.TryGetValue(strName, out WaitCotaskInfo? waiting) && waiting.nTargetInstanceID == host.InstanceId)
        {
            if (!bReplace) return;
            waiting.cotask?.Stop();
        }
        WaitCotaskInfo info = m_dicWait[strName] = new(host.InstanceId);
        info.cotask = host.StartRoutine(coWait(strName, info, [.. conditions], action));
    }

    public void OnRemoveCotask(string strName)
    {
        if (m_dicWait.Remove(strName, out WaitCotaskInfo? waiting)) waiting.cotask?.Stop();
    }

    public void Clear()
    {
        foreach (string name in m_dicWait.Keys.ToArray()) OnRemoveCotask(name);
    }

    void IDestroyable.Destroy() => Clear();

    public static bool WaitContentsOpen() => !ContentsOpenManager.Instance.IsContentsOpenActionPlaying();

    public static bool WaitReinforce() => WaitTypeCheck(eUI_TYPE.SmeltingAni, eUI_TYPE.ItemUpgradeSuccess, eUI_TYPE.ItemUpgradeFail);

    public static bool WaitOpenUI() => WaitTypeCheck(eUI_TYPE.Loading, eUI_TYPE.LoadingDungeon, eUI_TYPE.FadeScreen, eUI_TYPE.CutSceneSkip,
        eUI_TYPE.MediaPlayerSkip, eUI_TYPE.QuestOutBreakReward, eUI_TYPE.QuestOutBreakReturnPosition);

    public static bool WaitPotentialPopup() => WaitTypeCheck(eUI_TYPE.PotentialPopUp, eUI_TYPE.PotentialPopUp_Fail);

    public static bool WaitCarvingPopup() => WaitTypeCheck(eUI_TYPE.PlateSlotCarvingResult, eUI_TYPE.PlateCarving);

    public static bool WaitSocketAwake() => WaitTypeCheck(eUI_TYPE.ItemAwakenResult);

    public static bool WaitSpecializationEffect() => UIManager.Instance?.GetUI(eUI_TYPE.Specialization) is not { } window
        || ((window as IPlaysEffect)?.ChkPlayEffect() != true && WaitTypeCheck(eUI_TYPE.SpecializationResultPopup));

    /// <summary>Whether the revival prompt may be shown: only after the player has finished upgrading items.</summary>
    public static bool WaitRevivalPopup() => WaitReinforce() && WaitCarvingPopup() && WaitSocketAwake()
        && WaitTypeCheck(eUI_TYPE.PotentialPopUp, eUI_TYPE.SocketAni, eUI_TYPE.ItemTranscendResult, eUI_TYPE.PlateAni_Compose,
            eUI_TYPE.PlateComposeResult);

    /// <summary>Returns true if none of these windows is open.</summary>
    public static bool WaitTypeCheck(params ReadOnlySpan<eUI_TYPE> types)
    {
        foreach (eUI_TYPE type in types)
            if (UIManager.Instance?.IsOpenUI(type) == true) return false;
        return true;
    }

    /// <summary>Evaluates all conditions even if one is false, so that a condition can measure time.</summary>
    static bool AllHold(Func<bool>[] conditions)
    {
        bool all = true;
        foreach (Func<bool> condition in conditions) all &= condition();
        return all;
    }

    IEnumerator coWait(string name, WaitCotaskInfo own, Func<bool>[] conditions, Action? action)
    {
        do yield return null;
        while (!AllHold(conditions));
        try
        {
            action?.Invoke();
        }
        finally
        {
            // The action may have started a new wait with the same name.
            if (m_dicWait.GetValueOrDefault(name) == own) m_dicWait.Remove(name);
        }
    }

    /// <summary>A waiting action and the id of the object that runs its routine.</summary>
    sealed class WaitCotaskInfo(int target)
    {
        public int nTargetInstanceID => target;

        public Routine? cotask { get; set; }
    }
}
