namespace Ardo.Options;

/// <summary>The interface sound table as stored in its file. An entry's index is its sound type.</summary>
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
