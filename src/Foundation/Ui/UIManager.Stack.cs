namespace Ardo.Ui;

public sealed partial class UIManager
{
    readonly UIStack m_pUIStack;

    public UIManager() => m_pUIStack = new UIStack(this);

    /// <summary>The open windows in the order in which the back key closes them, the top one first.</summary>
    sealed class UIStack(UIManager manager)
    {
        readonly List<(eUI_TYPE Type, UIData Data)> m_listUI = [];

        public void Add(eUI_TYPE type)
        {
            if (type is eUI_TYPE.FadeScreen or eUI_TYPE.MenuCommonForm) return;
            if (WindowOf(type) is not { IsDoNotIncludeStack: false } window) return;
            if (window.GetLayer() == eUI_LAYER.MENU) manager.HideAll(type);
            // Base screens of the game stay at the bottom of the stack, even if they open later.
            int place = IsScreen(window) ? m_listUI.FindIndex(entry => WindowOf(entry.Type) is { } other && IsScreen(other)) : 0;
            m_listUI.Insert(place < 0 ? m_listUI.Count : place, (type, window.GetData()));
            window.OnOpenTweenComplete += OnOpenTweenComplete;
        }

        public void Remove(eUI_TYPE type)
        {
            int index = IndexOf(type);
            if (index < 0) return;
            m_listUI.RemoveAt(index);
            manager.ResetReadTime();
            CheckMenuUIInStack();
        }

        /// <summary>Shows the windows that became visible after a change of the stack: from the top down to the first full-screen menu.</summary>
        public void CheckMenuUIInStack()
        {
            if (m_listUI.Count == 0)
            {
                SetWorldCamera(true);
                if (!HoldsWindows()) manager.ShowAll();
                return;
            }
            UIBase2D? last = null;
            for (int i = 0; i < m_listUI.Count && last?.GetLayer() != eUI_LAYER.MENU;)
            {
                (eUI_TYPE type, UIData data) = m_listUI[i];
                if (WindowOf(type) is not { } window)
                {
                    m_listUI.RemoveAt(i);
                    continue;
                }
                window.RefreshStack();
                manager.Hide(type, false);
                window.SetData(data);
                last = window;
                i++;
            }
            SetWorldCamera(last is not UIBaseMenuCommon);
            if (last is null || last.GetLayer() == eUI_LAYER.MENU || manager.IsOpenUI(eUI_TYPE.NpcQuestDialog)
                || manager.IsOpenUI(eUI_TYPE.CutSceneSkip)) return;
            manager.ShowAll();
        }

        /// <summary>Handles the back key. Asks the visible windows from top to bottom, including those that aren't on the stack.</summary>
        public void Back()
        {
            UIBase2D[] seen = [.. m_listUI.Select(entry => WindowOf(entry.Type)).OfType<UIBase2D>().Where(IsSeen).Concat(Beside()).OrderByDescending(Height)];
            if (HoldsWindows() || seen.Length == 0) return;
            foreach (UIBase2D window in seen)
            {
                // An earlier window in this loop may have closed this window.
                if (WindowOf(window.GetUIType()) != window) continue;
                // The window has just appeared, so the player meant the key for another one, which an earlier press may have closed.
                if (window.TakesBack && !manager.IsRead) return;
                eBACK_TYPE answer = ((IWindow)window).Back();
                if (answer == eBACK_TYPE.FALSE) return;
                if (answer == eBACK_TYPE.TRUE) break;
            }
            CheckMenuUIInStack();
        }

        public void BackFrom(eUI_TYPE type)
        {
            if (!HoldsWindows() && manager.Back(type) == eBACK_TYPE.TRUE) CheckMenuUIInStack();
        }

        public void RemoveAll(eUI_TYPE but)
        {
            foreach ((eUI_TYPE type, _) in m_listUI.ToArray())
                if (type != but && WindowOf(type)?.GetLayer() is not (eUI_LAYER.ROOT or eUI_LAYER.BACK)) manager.Close(type);
            if (IsStackListGetType(but)) return;
            ResetList(bAllClear: false);
            manager.ShowAll();
        }

        public void ResetList(bool bAllClear)
        {
            if (bAllClear) m_listUI.Clear();
            SetWorldCamera(true);
        }

        /// <summary>Whether this is a full-screen menu that is covered by another one.</summary>
        public bool IsCovered(eUI_TYPE type) =>
            WindowOf(type)?.GetLayer() == eUI_LAYER.MENU
            && m_listUI[..Math.Max(0, IndexOf(type))].Exists(entry => WindowOf(entry.Type)?.GetLayer() == eUI_LAYER.MENU);

        /// <summary>Moves a covered menu to the top of the stack. Going back leads to the menu that covered it.</summary>
        public void ComeUp(eUI_TYPE type)
        {
            // The window may have closed itself while it handled its parameter.
            if (!ChangeTopStack(type)) return;
            manager.HideAll(type);
            manager.ReturnMenuCommonUI();
            CheckMenuUIInStack();
        }

        public bool ChangeTopStack(eUI_TYPE type)
        {
            int index = IndexOf(type);
            if (index < 0) return false;
            (eUI_TYPE, UIData) entry = m_listUI[index];
            m_listUI.RemoveAt(index);
            m_listUI.Insert(0, entry);
            if (WindowOf(type) is not { } window) return true;
            manager.UIRepository2D.Remove(window, bDestroy: false);
            manager.UIRepository2D.Add(window);
            return true;
        }

        public void RemoveMenuUIStack(eUI_TYPE type) => m_listUI.RemoveAll(entry => entry.Type == type);

        public bool IsStackList() => m_listUI.Count > 0;

        public bool IsStackListGetType(eUI_TYPE type) => IndexOf(type) >= 0;

        public bool IsUppermost(eUI_TYPE type) => IndexOf(type) == 0;

        public bool IsOpenLayer(eUI_LAYER eLayer)
        {
            foreach ((eUI_TYPE type, _) in m_listUI)
                if (WindowOf(type)?.GetLayer() == eLayer) return true;
            return false;
        }

        public void Destroy() => m_listUI.Clear();

        /// <summary>Stops drawing the world behind a full-screen menu.</summary>
        static void OnOpenTweenComplete(UIBase2D window)
        {
            if (window is UIBaseMenuCommon) SetWorldCamera(false);
        }

        static bool IsSeen(UIBase2D window) => !window.IsHide || window.IsIgnoreHide;

        static bool IsScreen(UIBase2D window) => window.GetLayer() is eUI_LAYER.ROOT or eUI_LAYER.BACK;

        IEnumerable<UIBase2D> Beside() => manager.UIRepository2D.All.Where(window => window is { TakesBack: true, IsDoNotIncludeStack: true, IsHide: false });

        /// <summary>
        /// Returns the depth by which the back key sorts windows. A window with <see cref="UIBase2D.TakesBack"/> sorts below popups until the player has had
        /// time to read it.
        /// </summary>
        int Height(UIBase2D window) => window.TakesBack && !manager.IsRead
            ? UIRepository2D.GetLayerDepth(eUI_LAYER.POPUP) - 1 : window.GetDepth();

        static bool HoldsWindows() => Managers.Any<IWindowGuard>(guard => guard.IsCommuneAnimationPlay());

        int IndexOf(eUI_TYPE type) => m_listUI.FindIndex(entry => entry.Type == type);

        UIBase2D? WindowOf(eUI_TYPE type) => manager.UIRepository2D.GetWindow(type);
    }
}
