/*
 * Pairs a season skin with its season data through GenericMapping.
 */
namespace Gildenrow;

public class SeasonMapping(ISeasonSkin skin, SeasonData balance) : GenericMapping<ISeasonSkin, SeasonData>(skin, balance);
