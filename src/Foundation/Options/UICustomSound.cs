namespace Ardo.Options;

/// <summary>The table of interface sounds as its file has it: the place of an entry is its number.</summary>
public sealed class UICustomSound
{
    public UISound[] uibuttonsound = [];
    public UISound[] uisound = [];

    public sealed class UISound
    {
        public string key = "";
        public string path = "";
    }
}
