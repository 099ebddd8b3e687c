/*
 * Separates quoted from bare tokens: a "=" in quotation marks is Text, not Sign.
 */
namespace Ardo.Builder.Rows;

public enum RowTokenKind { Word, Text, Sign, Formula }
