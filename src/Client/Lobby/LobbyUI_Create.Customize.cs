/*
 * Maps a row of reused swatches to a list of colours that repeats endlessly in both directions. A
 * swatch's place counts from the centre of the strip, where the default colour lies, and
 * ToColorIndex wraps place plus default into the list. ParseColor and Initialize have to run
 * before SetDefault, which lays out the swatches. SelectItem then only stores a choice, and
 * Refresh shows it.
 */
using Ardo.Ui;

namespace Ardo.Lobby;

public sealed partial class LobbyUI_Create
{
    /// <summary>An endless strip from which the player selects a colour. A displayed colour may differ from the colour that the model gets.</summary>
    public sealed class Customize
    {
        public ScrollView m_ScrollView = null!;
        public WrapContent m_WrapContents = null!;
        public CenterOnChild? m_CenterOnChild;

        /// <summary>
        /// Both arrays are read with the same index, so the two lists must have the same length.
        /// </summary>
        Color[] m_ViewColors = [], m_RealColors = [];
        /// <summary>
        /// −1 means that nothing is selected; ViewColor and RealColor throw then.
        /// </summary>
        int m_nDefault = -1, m_nIndex = -1;
        float m_fInvSize = 1;

        public int Count => m_ViewColors.Length;

        public int Index => m_nIndex;

        public Color ViewColor => m_ViewColors[m_nIndex];

        public Color RealColor => m_RealColors[m_nIndex];

        public void ParseColor(string[] strViewColors, string[]? strRealColors = null)
        {
            m_ViewColors = Parse(strViewColors);
            m_RealColors = strRealColors is null ? m_ViewColors : Parse(strRealColors);
        }

        public void Initialize()
        {
            m_nIndex = -1;
            m_fInvSize = 1f / m_WrapContents.itemSize;
            m_WrapContents.onInitializeItem = OnChangeItem;
        }

        public void SetSelectEvent(Action<Node> onClick)
        {
            foreach (Node swatch in Swatches) swatch.Get<UISelectItem>()?.SetEvent(onClick);
        }

        public void SetCenterEvent(Action<Node>? onCenter) => m_CenterOnChild?.onCenter = onCenter;

        public void SetDefault(int index)
        {
            // A colour index that is out of range is replaced by the first one.
            m_nDefault = index >= 0 && index < Count ? index : 0;
            // Needs m_nDefault already, as the layout adds it to each place.
            SetIndex(m_nDefault);
        }

        /// <summary>
        /// Moves the strip back to its start and spreads the swatches around the centre: 7 swatches
        /// get the places −3 to 3. The centre shows the default colour, even if nIndex is another
        /// one.
        /// </summary>
        public void SetIndex(int nIndex)
        {
            m_nIndex = nIndex;
            Panel panel = m_ScrollView.panel;
            panel.ClipOffset = Vector2.Zero;
            panel.Node.LocalPosition = panel.Node.LocalPosition with { X = 0 };
            int count = Swatches.Count;
            for (int i = 0; i < count; i++)
            {
                int place = i - (count / 2);
                Swatches[i].LocalPosition = new(m_WrapContents.itemSize * place, 0, 0);
                OnChangeItem(Swatches[i], 0, place);
            }
        }

        public void OnChangeItem(Node go, int nWrapIndex, int nRealIndex)
        {
            if (go.GetBelow<Sprite>(inactive: true) is not { } sprite) return;
            int color = ToColorIndex(nRealIndex + m_nDefault);
            sprite.Color = m_ViewColors[color];
            go.Get<UISelectItem>()?.Select(color == m_nIndex);
            go.Active = true;
        }

        /// <summary>Selects a colour. Returns false if it was selected already.</summary>
        public bool SelectItem(Node? go)
        {
            // A missing node also gives false.
            if (go is null || ColorAt(go) is var color && color == m_nIndex) return false;
            m_nIndex = ColorAt(go);
            return true;
        }

        public void Refresh()
        {
            foreach (Node swatch in Swatches) swatch.Get<UISelectItem>()?.Select(ColorAt(swatch) == m_nIndex);
        }

        /// <summary>
        /// In C#, % keeps the sign, so Count is added before the second %: with 5 colours, −1 gives
        /// 4 and 7 gives 2. Count must not be 0, or the division throws.
        /// </summary>
        public int ToColorIndex(int nRealIndex) => ((nRealIndex % Count) + Count) % Count;

        public void Release()
        {
            m_WrapContents.onInitializeItem = null;
            SetCenterEvent(null);
            // Count is 0 from here on, so ParseColor must run before the swatches are used again.
            m_ViewColors = m_RealColors = [];
            foreach (Node swatch in Swatches) swatch.Get<UISelectItem>()?.SetEvent(null);
        }

        SnapshotList<Node> Swatches => m_WrapContents.Node.Children;

        /// <summary>
        /// Reverses the layout of SetIndex: with a size of 80, x = −160 is place −2, and a default
        /// of 2 gives colour 0. Rounding absorbs small offsets.
        /// </summary>
        int ColorAt(Node swatch) => ToColorIndex(m_nDefault + (int)MathF.Round(swatch.LocalPosition.X * m_fInvSize));

        static Color[] Parse(string[] texts) => [.. texts.Select(text =>
        {
            // A text that can't be parsed still yields an entry, so the later colours keep their
            // indexes.
            if (!Color.TryParse(text, out Color color)) Debug.LogWarning("Color Parse Failed..!!");
            return color;
        })];
    }
}
