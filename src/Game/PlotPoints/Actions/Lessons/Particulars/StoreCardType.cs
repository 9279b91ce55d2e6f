/*
 * Lists four kinds of store card; an unset value means Trunks.
 */
namespace Gildenrow;

public enum StoreCardType { Trunks, Liquor, DazeVodaz, TimeSkip }
