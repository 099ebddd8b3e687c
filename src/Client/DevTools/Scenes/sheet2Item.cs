namespace Ardo.DevTools;

/// <summary>A sample row of a JSON table.</summary>
public sealed class sheet2Item : DataItem
{
    public int ID, Type;
    public string Name = "";

    public override int Identity() => ID;
}
