namespace Ardo.Dialogue;

/// <summary>A list that can show the entry that a guide is about first.</summary>
public interface ITutorialSort
{
    /// <summary>Sorts the list for a step of a guide. Zero restores the usual order.</summary>
    /// <param name="sortMetaId">Id of the item that has to be first; some lists give certain numbers another meaning.</param>
    void OnTutorialSort(int sortMetaId);
}
