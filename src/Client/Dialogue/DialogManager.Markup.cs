using System.Globalization;
using System.Text;
using System.Text.RegularExpressions;
using Ardo.Data;
using Ardo.Schema;
using item_meta;
using unit_meta;

namespace Ardo.Dialogue;

// Markup in dialogue texts.
public sealed partial class DialogManager
{
    public const string NAME_COLOR = "[836815]", NPC_COLOR = "[FFE400]", MONSTER_COLOR = "[FF0000]", ITEM_COLOR = "[00D8FF]";

    /// <summary>Colour of actions that are described within a spoken line.</summary>
    const string DEED_COLOR = "[8FB8A8]";

    const string IMAGE_PATH = ConfigData.DIALOG_IMG_PATH, SELECT = "[select01]", END = "[-]";

    /// <summary>A parsed line: its pages or, if <c>bSelect</c> is set, the two answers to choose from.</summary>
    public struct ParserInfo()
    {
        public List<string> listDialog = [];
        public string ImagePath = "";
        public bool bShake, bBlind, bSelect;
    }

    /// <summary>
    /// Parses the markup of a line. "[%o_]" begins a page, "[%i_100]" inserts the name of item 100, "[%n_200]" and "[%m_200]" the name of an NPC or monster,
    /// "[%u_]" the player's name; "[%p_NAME]" shows a picture, "[%s_]" shakes the window and "[%b_]" blackens the speaker's portrait.
    /// "[select01]yes[-][select02]no[-]" lets the player choose an answer. A line that begins with "[%a_100.1]" is shown only to players who gave the second
    /// answer to line 100.
    /// </summary>
    public static void ParseCommand(string text, out ParserInfo info)
    {
        info = new();
        if (text.Contains(SELECT) && text.Split(END, StringSplitOptions.RemoveEmptyEntries) is [{ Length: >= 10 } first, { Length: >= 10 } second, ..])
        {
            info.bSelect = true;
            info.listDialog.Add(CheckDialogExtensionFunction(first[SELECT.Length..], ref info));
            info.listDialog.Add(CheckDialogExtensionFunction(second[SELECT.Length..], ref info));
            return;
        }
        string last = CheckDialogExtensionFunction(text, ref info);
        if (last.Length > 0) info.listDialog.Add(last);
        for (int i = 0; i < info.listDialog.Count; i++) info.listDialog[i] = SpokenActionPattern().Replace(info.listDialog[i], $"{DEED_COLOR}$0{END}");
        info.bShake |= text.Contains("[%s_]");
        info.bBlind |= text.Contains("[%b_]");
    }

    [GeneratedRegex(@"\([^()\[\]]+\)")]
    private static partial Regex SpokenActionPattern();

    static string CheckDialogExtensionFunction(string text, ref ParserInfo info)
    {
        StringBuilder page = new();
        int at = 0;
        while (text.IndexOf('[', at) is >= 0 and int open && text.IndexOf(']', open) is >= 0 and int close)
        {
            bool command = text[open + 1] == '%';
            page.Append(text, at, (command ? open : close + 1) - at);
            at = close + 1;
            if (command && close - open >= 4 && text[open + 3] == '_') Do(text[open + 2], text[(open + 4)..close], page, ref info);
        }
        return page.Append(text, at, text.Length - at).ToString();
    }

    static void Do(char command, string argument, StringBuilder page, ref ParserInfo info)
    {
        switch (command)
        {
            case 'i': Name(page, ITEM_COLOR, Row<item_data>(argument)?.ItemName); break;
            case 'n': Name(page, NPC_COLOR, Row<unit_data>(argument)?.Meta_name); break;
            case 'm': Name(page, MONSTER_COLOR, Row<unit_data>(argument)?.Meta_name); break;
            case 'u': Name(page, NAME_COLOR, Label.Escape(DataManager.Instance.Player?.UnitName ?? "")); break;
            case 'p': info.ImagePath = IMAGE_PATH + argument; break;
            case 's': info.bShake = true; break;
            case 'b': info.bBlind = true; break;
            case 'o':
                info.listDialog.Add(page.ToString());
                page.Clear();
                break;
        }
    }

    static void Name(StringBuilder page, string color, string? name)
    {
        if (name is not null) page.Append(color).Append(name).Append(END);
    }

    static T? Row<T>(string id)
        where T : Record, new() =>
        int.TryParse(id, NumberStyles.Integer, CultureInfo.InvariantCulture, out int metaId) ? MetaTable.Instance.Get<T>(metaId) : null;
}
