using System.Collections.Generic;
using System.Linq;
using System.Text;

namespace Gildenrow.Engine;

/// <summary>Some keyboards and copied texts give a letter and its accent as two signs. Fonts and names know them as one.</summary>
static class Accents
{
    // string.Normalize changes nothing under InvariantGlobalization, so all such letters of the game's typeface stand here: after each
    // accent the letters that take it, each followed by both in one.
    static readonly (char accent, string letters)[] Table =
    [
        ('\u0300', "AÀEÈIÌOÒUÙWẀYỲaàeèiìoòuùwẁyỳÂẦÊỀÔỒÜǛâầêềôồüǜĂẰăằƠỜơờƯỪưừЕЀИЍеѐиѝ"),
        ('\u0301', "AÁCĆEÉIÍLĹNŃOÓRŔSŚUÚWẂYÝZŹaácćeéiílĺnńoórŕsśuúwẃyýzźÂẤÊẾÔỐÜǗâấêếôốüǘĂẮăắƠỚơớƯỨưứ"),
        ('\u0301', "ΑΆΕΈΗΉΙΊΟΌΥΎΩΏαάεέηήιίοόυύωώϊΐϋΰГЃКЌгѓкќ"),
        ('\u0302', "AÂCĈEÊGĜHĤIÎJĴOÔSŜUÛWŴYŶaâcĉeêgĝhĥiîjĵoôsŝuûwŵyŷẠẬạậẸỆẹệỌỘọộ"),
        ('\u0303', "AÃEẼIĨNÑOÕUŨYỸaãeẽiĩnñoõuũyỹÂẪÊỄÔỖâẫêễôỗĂẴăẵƠỠơỡƯỮưữ"),
        ('\u0304', "AĀEĒIĪOŌUŪaāeēiīoōuūÜǕüǖ"),
        ('\u0306', "AĂEĔGĞIĬOŎUŬaăeĕgğiĭoŏuŭИЙУЎийуўẠẶạặ"),
        ('\u0307', "CĊEĖGĠIİZŻcċeėgġzż"),
        ('\u0308', "AÄEËIÏOÖUÜWẄYŸaäeëiïoöuüwẅyÿΙΪΥΫιϊυϋІЇЕЁеёії"),
        ('\u0309', "AẢEẺIỈOỎUỦYỶaảeẻiỉoỏuủyỷÂẨÊỂÔỔâẩêểôổĂẲăẳƠỞơởƯỬưử"),
        ('\u030a', "AÅUŮaåuů"),
        ('\u030b', "OŐUŰoőuű"),
        ('\u030c', "AǍCČDĎEĚIǏLĽNŇOǑRŘSŠTŤUǓZŽaǎcčdďeěiǐlľnňoǒrřsštťuǔzžÜǙüǚ"),
        ('\u031b', "OƠUƯoơuưÒỜÓỚÕỠÙỪÚỨòờóớõỡùừúứŨỮũữỌỢọợỎỞỏởỤỰụựỦỬủử"),
        ('\u0323', "AẠEẸIỊOỌUỤYỴaạeẹiịoọuụyỵÂẬÊỆÔỘâậêệôộĂẶăặƠỢơợƯỰưự"),
        ('\u0326', "SȘTȚsștț"),
        ('\u0327', "CÇGĢKĶLĻNŅRŖSŞTŢcçgģkķlļnņrŗsştţ"),
        ('\u0328', "AĄEĘIĮUŲaąeęiįuų"),
    ];

    static readonly Dictionary<(char letter, char accent), char> Joined = Table
        .SelectMany(static row => row.letters.Chunk(2), static (row, pair) => (row.accent, pair))
        .ToDictionary(static it => (it.pair[0], it.accent), static it => it.pair[1]);

    public static string Join(string text)
    {
        var joined = new StringBuilder(text.Length);
        foreach (var sign in text)
        {
            if (joined.Length > 0 && Joined.TryGetValue((joined[^1], sign), out var both))
                joined[^1] = both;
            else
                joined.Append(sign);
        }
        return joined.ToString();
    }
}
